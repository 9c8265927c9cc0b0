import type { ReactNode } from 'react';
import { Stats } from '#log/Stats';
import { Icons } from '#settings/Icons';
import { KavelDriveManager } from './KavelDriveManager';
import { ZelvoCloudStatEvents } from './ZelvoCloudStatEvents';

/** A drive, as it is offered to those who are not logged in there. */
export interface OfferedDrive {
  account: string;
  /** An icon or a picture. */
  logo: string;
  /** Why one should. */
  reason: ReactNode;
  logIn: () => void;
  register: () => void;
  /** What one has from it: a line that leads to the others, each with its icon. */
  benefits: ReactNode;
  lines: [icon: string, text: ReactNode][];
}

/** That of the PIT edition. */
export const zelvoDrive: OfferedDrive = {
  account: 'Zelvo',
  logo: Icons.CLOUD_ACTIVE,
  reason: (
    <>
      Twoje dane są w tej chwili zapisywane w pamięci przeglądarki. Jeśli zostanie wyczyszczona przez Ciebie lub wskutek awarii
      sprzętu czy reinstalacji systemu, utracisz do nich dostęp! <b>Nie ryzykuj - połącz się z&nbsp;Dyskiem&nbsp;Zelvo!</b>
    </>
  ),
  logIn: () => {
    Stats.trackEvent(ZelvoCloudStatEvents.CLOUD_DRIVE_BANNER_LOGIN);
    KavelDriveManager.i?.login('banner');
  },
  register: () => {
    Stats.trackEvent(ZelvoCloudStatEvents.CLOUD_DRIVE_BANNER_REGISTER);
    KavelDriveManager.i?.register('banner');
  },
  benefits: 'Korzystając z bezpiecznego archiwum na Dysku\u00a0Zelvo:',
  lines: [
    [
      Icons.WCZYTYWANIE,
      <>
        <b>nie musisz szukać PIT</b> ani ręcznie wpisywać danych, które wczytują się z poprzedniego PIT-a
      </>,
    ],
    [Icons.CERTYFIKAT, 'wypełnisz obowiązek przechowywania PIT oraz UPO przez 5 lat.'],
  ],
};
