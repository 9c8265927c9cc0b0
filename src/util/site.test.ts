import { expect, test, vi } from 'vitest';
import { importOnline } from './site';

test('what has come once is there without a line, and nothing else is asked for then', async () => {
  const asked = vi.fn().mockResolvedValue('module');
  // As calls do, it makes the function anew.
  const fetchModule = () => importOnline(() => asked('./module'));
  const line = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(false);
  vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  await expect(fetchModule()).rejects.toThrow('No line');
  expect(asked).not.toHaveBeenCalled();
  line.mockReturnValue(true);
  await fetchModule();
  line.mockReturnValue(false);
  expect(await fetchModule()).toBe('module');
});
