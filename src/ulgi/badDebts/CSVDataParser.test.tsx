import { expect, test, vi } from 'vitest';
import { Dialogs } from '#ui/Dialogs';
import { mount } from '../../testing/mount';
import { openPage } from '../../testing/openPage';
import { CSVDataParser } from './CSVDataParser';
import { badDebts } from './KreatorPITWZPodsumowanie';

test('a file that cannot be read is told of', async () => {
  const alert = vi.spyOn(Dialogs, 'alert').mockResolvedValue();
  vi.spyOn(File.prototype, 'arrayBuffer').mockRejectedValue(new DOMException('gone', 'NotFoundError'));
  const { data, page } = openPage(badDebts);
  const { host } = mount(<CSVDataParser page={page} />);
  const input = host.querySelector('input')!;
  const chosen = new DataTransfer();
  chosen.items.add(new File(['x'], 'x.csv'));
  input.files = chosen.files;
  input.dispatchEvent(new Event('change', { bubbles: true }));
  await expect.poll(() => alert.mock.calls.length).toBe(1);
  expect(alert.mock.calls[0][0]).toContain('Nie udało się wczytać pliku');
  expect(data.dluznikWierzycielArr.length).toBe(0);
});
