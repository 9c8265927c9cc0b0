import { afterEach, expect, test } from 'vitest';
import { deployment } from '#settings/deployment';
import { SocialUtils } from './SocialUtils';

const { social } = deployment;
const before = { ...social };

afterEach(() => void Object.assign(social, before));

test('a recommendation goes by mail, and by the pages that the installation names', () => {
  expect(SocialUtils.addressOf('fb')).toBe('');
  Object.assign(social, { facebookShare: 'https://fb.example/share', twitterShare: 'https://tw.example/new' });
  const query = (kind: 'fb' | 'tw', link = 'https://a.example/?b=1&c=2') =>
    Object.fromEntries(new URL(SocialUtils.addressOf(kind, { description: 'Polecam & lubię', link })).searchParams);
  expect(query('tw')).toEqual({ text: 'Polecam & lubię', url: 'https://a.example/?b=1&c=2', hashtags: 'zelvo' });
  expect(query('fb')).toEqual({ u: 'https://a.example/?b=1&c=2' });
  Object.assign(social, { facebookAppId: '7', sharePicture: 'https://a.example/b.png' });
  expect(query('fb')).toMatchObject({ app_id: '7', link: 'https://a.example/?b=1&c=2', picture: 'https://a.example/b.png' });
  const mail = SocialUtils.addressOf('mail', { topic: 'PIT & ja', description: 'Polecam', link: 'https://a.example' });
  expect(mail).toBe('mailto:?subject=PIT%20%26%20ja&body=Polecam%20https%3A%2F%2Fa.example');
});
