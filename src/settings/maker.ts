import { installed } from './installation';

/** The company behind this installation, as texts name it. Names and numbers are neutral until an installation sets its own. */
export const maker = installed('maker', {
  name: 'Kavel sp. z o.o. sp. k.',
  shortName: 'Kavel',
  address: 'ul. Przykładowa 1, 00-001 Warszawa',
  register: 'Rejestr Przedsiębiorców Krajowego Rejestru Sądowego, nr KRS 0000000000',
  nip: '000-000-00-00',
  regon: '000000000',
  site: 'www.kavel.example',
  dataProtectionMail: 'rodo@kavel.example',

  serviceMail: 'pomoc@zelvo.example',
  serviceDebugMail: 'debug@zelvo.example',
  servicePhoneZelvo: '+48 00 000 00 01',
  servicePhoneBrisko: '+48 00 000 00 02',
  servicePhoneHours: '(dni robocze 8:00 - 16:00)',
  emergencyPhone: '+48 00 000 00 03',
  emergencyPhoneHours: '(dni robocze 8:00 - 20:00)',
});
