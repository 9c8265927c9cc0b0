/** Who publishes this installation and how to reach them. Names and numbers here are neutral until an installation sets its own. */
export const publisher = {
  name: 'Kavel sp. z o.o.',
  shortName: 'Kavel',
  address: 'ul. Przykładowa 1, 00-001 Warszawa',
  register: 'Rejestr Przedsiębiorców Krajowego Rejestru Sądowego, nr KRS 0000000000',
  nip: '000-000-00-00',
  regon: '000000000',
  www: 'https://www.kavel.example',
  dataProtectionMail: 'rodo@kavel.example',

  /** The product's public web site: help articles and terms stand below it. */
  productDomain: 'www.zelvo.example',
  serviceMail: 'pomoc@zelvo.example',
  serviceDebugMail: 'debug@zelvo.example',
  servicePhoneZelvo: '+48 00 000 00 01',
  servicePhoneBrisko: '+48 00 000 00 02',
  servicePhoneEmergency: '+48 00 000 00 03',
  servicePhoneHours: '(dni robocze 8:00 - 16:00)',
  servicePhoneEmergencyHours: '(dni robocze 8:00 - 20:00)',

  /** The tax administration's portal, as texts name it. */
  taxPortal: 'podatki.gov.pl',
};
