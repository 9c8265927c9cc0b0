import type { RecordClass } from '#util/RecordTree';
import { DaneDarowizny } from './DaneDarowizny';
import { DaneDziecko } from './DaneDziecko';
import { DaneKreatora } from './DaneKreatora';
import { DanePrzychody } from './DanePrzychody';
import { DaneSum } from './DaneSum';
import { DaneUlgi } from './DaneUlgi';
import { DaneWierzycielDluznik } from './DaneWierzycielDluznik';
import { DaneWyplataZagranica } from './DaneWyplataZagranica';
import { formRecordTypes } from './formRecords';
import { SumyDzialGosp } from './SumyDzialGosp';
import { SumyPrzychody } from './SumyPrzychody';
import { TwojEpitInput } from './TwojEpitInput';
import { TwojEpitResult } from './TwojEpitResult';

/** The records of a return by their type names: whoever reads returns enters them in the type registry first. */
export const pitRecordTypes: Record<string, RecordClass> = {
  'com.kavel.data.zelvo.DaneKreatora': DaneKreatora,
  'com.kavel.data.zelvo.DanePrzychody': DanePrzychody,
  'com.kavel.data.zelvo.DaneSum': DaneSum,
  'com.kavel.data.zelvo.DaneUlgi': DaneUlgi,
  'com.kavel.data.zelvo.DaneDarowizny': DaneDarowizny,
  'com.kavel.data.zelvo.DaneWierzycielDluznik': DaneWierzycielDluznik,
  'com.kavel.data.zelvo.DaneDziecko': DaneDziecko,
  'com.kavel.data.zelvo.DaneWyplataZagranica': DaneWyplataZagranica,
  'com.kavel.data.zelvo.SumyPrzychody': SumyPrzychody,
  'com.kavel.data.zelvo.SumyDzialGosp': SumyDzialGosp,
  'com.kavel.data.zelvo.TwojEpitInput': TwojEpitInput,
  'com.kavel.data.zelvo.TwojEpitResult': TwojEpitResult,
  ...formRecordTypes,
};
