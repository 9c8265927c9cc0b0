import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { OPPDef } from '#data/OPPDef';
import { ZelvoService } from '#model/ZelvoService';
import { Config } from '#settings/Config';
import { AdvertUtils } from './AdvertUtils';

const OWN = 'https://opp.example';
const partner = { id: 'zelvo', banner: 'partner.png', urlBox: 'https://partner.example' };
const organisation = (id: string, banner: string | null = null) => Object.assign(new OPPDef(id), { url: OWN, banner });

beforeEach(() => {
  onTestFinished(() => {
    AdvertUtils.BANNERS = {};
    Config.PARTNER_CONFIG = Config.OPP_CONFIG = null;
  });
});

test.each<[string, object | null, OPPDef, unknown[]]>([
  ['a partner shows its own advert', partner, organisation('1', 'opp.png'), ['partner.png', 'https://partner.example']],
  ['an organisation, too', null, organisation('1', 'opp.png'), ['opp.png', OWN]],
  ['one without an advert shows none', null, organisation('1'), [null, OWN]],
  ['what browsers no longer play is left out', null, organisation('1', 'old.swf?x'), [undefined, undefined]],
  [
    'the association leads to its campaign',
    partner,
    organisation(OPPDef.OPP_BREVIA),
    ['partner.png', expect.stringContaining('utm_campaign=pit2020')],
  ],
  ['but not from other editions', { ...partner, id: 'x' }, organisation(OPPDef.OPP_BREVIA), ['partner.png', null]],
])('%s', (_name, partnerConfig, opp, banner) => {
  Object.assign(Config, { PARTNER_CONFIG: partnerConfig, OPP_CONFIG: opp });
  const { source, url } = AdvertUtils.getBanner('home');
  expect([source, url]).toEqual(banner);
});

test.each([
  ['e-invoices', 0.5, {}, './images/a/ksef_homepage.svg'],
  ['an organisation', 0.2, { source: 'opp.svg' }, 'opp.svg'],
  ['the wizard in place of an old banner', 0.2, { source: 'opp.swf' }, './images/a/bannerTEP750.png'],
  ['nothing where the server only orders organisations', 0.2, ['1', '2'], undefined],
])('a visitor whom nobody has sent sees %s, for the whole run', async (_name, number, answer, source) => {
  vi.spyOn(ZelvoService, 'zelvoRandomOPP').mockResolvedValue(answer);
  vi.spyOn(Math, 'random').mockReturnValueOnce(number).mockReturnValue(0.9);
  AdvertUtils.getBanner('home');
  await expect.poll(() => AdvertUtils.getBanner('home').source).toBe(source);
});
