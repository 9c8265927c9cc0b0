import { accountTexts } from './accounts';
import { commonTexts } from './common';
import { consentTexts } from './consents';
import { documentTexts } from './documents';
import { driveTexts } from './drive';
import { edeklaracjeTexts } from './edeklaracje';
import { editionTexts } from './editions';
import { faultTexts } from './faults';
import { kreatorTexts } from './kreator';
import { linkTexts } from './links';
import { oppTexts } from './opp';
import { pit11Texts } from './pit11';
import { projectTexts } from './projects';
import { twojEpitTexts } from './twojEpit';

const texts = {
  ...commonTexts,
  ...faultTexts,
  ...documentTexts,
  ...editionTexts,
  ...driveTexts,
  ...accountTexts,
  ...consentTexts,
  ...projectTexts,
  ...linkTexts,
  ...edeklaracjeTexts,
  ...twojEpitTexts,
  ...kreatorTexts,
  ...pit11Texts,
  ...oppTexts,
};

/** Every text that screens share, by name. `format` fills the placeholders. */
export const T = {
  ...texts,

  /** The relief for historic buildings as the law of the tax year calls it. */
  ulgaNaZabytek(rok: string): string {
    return rok === '2022' ? 'Ulga na renowację, konserwację i nabycie zabytków' : 'Ulga na renowację i konserwację zabytków';
  },

  /** The text under a name put together at run time, if there is one. */
  ta(name: string): string | undefined {
    return Object.hasOwn(texts, name) ? texts[name as keyof typeof texts] : undefined;
  },
};
