import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { DBOrganization } from './DBOrganization';
import { DBPartnerDef } from './DBPartnerDef';
import { DBProfile } from './DBProfile';
import { DBUser } from './DBUser';
import { ports } from './ports';
import { SimpleCollection } from './SimpleCollection';
import { XMLUtil } from './XMLUtil';

beforeEach(() => {
  XMLUtil.DATA_TYPES['com.kavel.data.DBUser'] = DBUser;
});

afterEach(() => {
  delete XMLUtil.DATA_TYPES['com.kavel.data.DBUser'];
});

test('a drive user with his organization, also one that names its owner the old way', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const user = new DBUser();
  user.deserializeFromServer({
    email: 'jan@x.pl',
    organization: { company_name: 'Biuro', logo_path: 'a.png', owner_email: 'ewa@x.pl', owner_name: 'Ewa', clients: [{}] },
  });
  expect([user.getTitle(), user.getFullTitle(), user.hasClients, user.hasCompanyLogo]).toEqual([
    'jan@x.pl',
    'jan@x.pl',
    true,
    true,
  ]);
  expect(user.organization).toBeInstanceOf(DBOrganization);
  expect(user.organization!.owner.getFullTitle()).toBe('Ewa (ewa@x.pl)');
});

test('the workers to whom a profile is not shared yet', () => {
  const user = Object.assign(new DBUser(), { email: 'a' });
  const profile = new DBProfile();
  profile.shares = new SimpleCollection([{ user_mail: 'b' } as any]);
  const workers = ['a', 'b', 'c'].map((email) => ({ email }));
  const emails = (of: DBProfile | null) =>
    DBOrganization.getUnsharedProfileWorkers(of, user, workers).map((worker) => worker.email);
  expect([emails(null), emails(profile)]).toEqual([['b', 'c'], ['c']]);
});

test('partner records: codes, kinds and groups', () => {
  const config = vi.spyOn(ports, 'partnerConfig').mockImplementation((code) => ({ code }));
  const partner = new DBPartnerDef('start');
  expect([partner.id, partner.config]).toEqual(['start', { code: '' }]);
  expect(() => {
    partner.id = '--';
  }).toThrow('Invalid partner name');
  partner.id = 'xpert-1';
  expect([partner.config, partner.pertan, partner.breviaPartner]).toEqual([{ code: 'xpert-1' }, true, 'xpert-1']);
  expect(new DBPartnerDef('zelvo2023').breviaPartner).toBe('zelvo');
  expect(config).toHaveBeenCalledTimes(2);

  const kinds = ['olvar', 'other', 'gmina', null].map((kind) => {
    partner.type = kind;
    return partner.type;
  });
  expect(kinds).toEqual(['olvar', 'olvar', 'gmina', '']);
});

test('the partner dictionary finds a partner by its code', () => {
  vi.spyOn(console, 'warn').mockReturnValue();
  const partners = new SimpleCollection<DBPartnerDef>();
  partners.generator = DBPartnerDef;
  partners.deserializeFromServer([
    { id: 'abc1', type: 'tornex', pertan: true, title: 'ABC' },
    { id: '-', title: 'none' },
  ]);
  expect(partners.getItemById('abc1')).toMatchObject({ title: 'ABC', isTornex: true, pertan: false });
  expect(partners.getItemAt(1)).toMatchObject({ id: '', title: 'none' });
});

test('links to the account pages carry the publisher token only for its own editions', () => {
  vi.stubGlobal('IsLogged', () => '1');
  vi.stubGlobal('GetCurrentToken', () => 'token');
  const params = (type: string) => {
    const partner = new DBPartnerDef('a');
    partner.type = type;
    const all = {};
    partner.urlParams(all);
    return all;
  };
  expect(params('olvar')).toEqual({ olvartoken: 'token', partner: 'a', pt: 'olvar' });
  expect(params('tornex')).toEqual({ partner: 'a', pt: 'tornex' });
  vi.unstubAllGlobals();
  expect(params('olvar')).toEqual({ partner: 'a', pt: 'olvar' });
});
