import { DaneDarowizny } from '#pit/DaneDarowizny';
import { DaneDziecko } from '#pit/DaneDziecko';
import { DaneKreatora } from '#pit/DaneKreatora';
import { DanePrzychody } from '#pit/DanePrzychody';
import { DaneSum } from '#pit/DaneSum';
import { DaneUlgi } from '#pit/DaneUlgi';
import { DaneWierzycielDluznik } from '#pit/DaneWierzycielDluznik';
import { DaneWyplataZagranica } from '#pit/DaneWyplataZagranica';
import { SumyDzialGosp } from '#pit/SumyDzialGosp';
import { SumyPrzychody } from '#pit/SumyPrzychody';
import { TwojEpitInput } from '#pit/TwojEpitInput';
import { TwojEpitResult } from '#pit/TwojEpitResult';
import type { RecordClass } from '#util/RecordTree';
import { formRecordTypes } from './formRecords';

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
