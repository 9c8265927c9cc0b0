/*
 * Drives one shared client against a hidden frame and reads its answers. The frame's page is a
 * blob, which takes the origin of the test page and so passes the client's origin check. The steps
 * build on each other, beginning with a call before `init`.
 */
import { expect, test, vi } from 'vitest';
import { crossDomainStorageClient as client } from './crossDomainStorageClient';

/** A storage page in the place of the other site's: it answers each message with its method and key. */
const ANSWERS = `<script>
  const values = {};
  addEventListener('message', ({ data, source, origin }) => {
    const { method, key, data: value } = JSON.parse(data);
    if (method === 'set') values[key] = value;
    if (method === 'remove') delete values[key];
    source.postMessage(JSON.stringify({ type: method, key, data: values[key] ?? null }), origin);
  });
</script>`;

test('values are kept in the other page, also those sent before it was there', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  client.get('year');
  expect(console.error).toHaveBeenCalledWith('Initialize iframe first');

  const url = URL.createObjectURL(new Blob([ANSWERS], { type: 'text/html' }));
  expect(client.init({ url })).toBe(true);
  const first = vi.fn();
  // Queued until the frame has loaded; the JSON text goes out parsed, as an object.
  client.set('year', '{"tax":2023}', 1000, first);
  const read = await new Promise((resolve) => client.get('year', resolve));
  expect(first).toHaveBeenCalledExactlyOnceWith({ tax: 2023 });
  expect(read).toEqual({ tax: 2023 });

  const stranger = vi.fn();
  client.get('name', stranger);
  // The origin fits, but the source is this window and not the frame: the client drops it, and
  // `stranger` gets the frame's `null`.
  window.postMessage(JSON.stringify({ type: 'get', key: 'name', data: 'from another window' }), '*');
  await new Promise((resolve) => client.remove('year', resolve));
  await expect.poll(() => stranger).toHaveBeenCalledExactlyOnceWith(null);
});
