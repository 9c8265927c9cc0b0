import { expect, test } from 'vitest';
import { DaneKreatora } from '#pit/DaneKreatora';
import { mount } from '#testing/mount';
import { JSONTree } from './JSONTree';

test('the tree opens what the application holds, but neither returns nor secrets', async () => {
  const value = {
    memory: new Map([['settings.KVD_ACCESS_TOKEN', 'GEHEIM']]),
    dane: Object.assign(new DaneKreatora('2023', 1, true), { contactPhone: 'GEHEIM' }),
    mail: 'ja@GEHEIM.example, PESEL 90010112349',
    self: null as unknown,
  };
  value.self = value;
  const { host } = mount(<JSONTree name="state" value={value} />);
  for (let depth = 0; depth < 3; depth++) {
    for (const element of host.querySelectorAll('details')) element.open = true;
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  expect(host.textContent).toContain('dane: [DaneKreatora]');
  expect(host.textContent).toContain('settings.KVD_ACCESS_TOKEN: ***');
  expect(host.textContent).not.toMatch(/GEHEIM|90010112349/);
});
