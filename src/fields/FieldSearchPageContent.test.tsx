import { expect, test, vi } from 'vitest';
import { SimpleCollection } from '#data/SimpleCollection';
import { mount } from '../testing/mount';
import { FieldSearchPageContent } from './FieldSearchPageContent';

test('a list whose file did not come is read again when its page opens', async () => {
  const provider = Object.assign(new SimpleCollection(), { loaded: false });
  vi.spyOn(provider, 'load').mockImplementation(() => {
    provider.source = [{ id: '0608022', title: 'Abramów' }];
    setTimeout(() => provider.setLoaded());
  });
  mount(<FieldSearchPageContent dataProvider={provider} onSelect={() => {}} onCancel={() => {}} />);
  await expect.poll(() => document.querySelector('.FieldSearchPageContent')?.textContent).toContain('Abramów');
});
