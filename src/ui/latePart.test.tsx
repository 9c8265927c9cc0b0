/*
 * Takes `latePart` through one failed fetch and a later good one.
 */
import { expect, test, vi } from 'vitest';
import { mount } from '../testing/mount';
import { latePart } from './latePart';

test('a part that does not come is asked for once, however often it is drawn, and again when somebody has acted', async () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const fetchPart = vi.fn(async (): Promise<() => string> => () => 'Jest');
  // Just the first call fails; the next gets the part that draws "Jest".
  fetchPart.mockRejectedValueOnce(new Error('dead line'));
  const Part = latePart(fetchPart);
  const view = mount(<Part />);
  for (let time = 0; time < 10; time++) {
    await new Promise((resolve) => setTimeout(resolve, 20));
    // A new key mounts the part afresh, so each turn asks its source again.
    view.render(<Part key={time} />);
  }
  expect(fetchPart).toHaveBeenCalledOnce();
  document.body.click();
  view.render(<Part key="next" />);
  await expect.poll(() => view.host.textContent).toBe('Jest');
  expect(fetchPart).toHaveBeenCalledTimes(2);
});
