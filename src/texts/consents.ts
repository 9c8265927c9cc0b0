import { deployment } from '#settings/deployment';
import { maker } from '#settings/maker';
import { productPage } from './productPage';

// Consents, the notice on personal data, and how to reach the service.

export const MarketingRODO = `Wyrażam zgodę na przetwarzanie moich danych osobowych przez ${maker.name} w celach marketingowych (także remarketingowych), w tym przesyłania newslettera oraz innych informacji handlowych własnych oraz za pośrednictwem ${maker.shortName} - informacji od jego partnerów, za pomocą środków komunikacji elektronicznej.`;
export const rodoZgodaPrzetwarzanie = `Wyrażam zgodę na przetwarzanie przez ${maker.name} podanych przeze mnie danych osobowych w celu świadczenia usług drogą elektroniczną - usług wskazanych w Regulaminie, (w tym w szczególności na przesyłanie informacji e-mail w zakresie: pomocy technicznej, informacji o nowych wersjach oraz przypomnienia o PIT).`;
export const administrator_short = `Administratorem danych osobowych jest ${maker.name}`;
/** The full notice on who controls personal data. */
export const administrator_full = [
  `Administratorem danych osobowych jest ${maker.name} z siedzibą pod adresem: ${maker.address}, wpisana do: ${maker.register}, NIP: ${maker.nip}, REGON: ${maker.regon}, e-mail w sprawach ochrony danych osobowych: ${maker.dataProtectionMail}.`,
  'Dane osobowe przetwarzane są w celu świadczenia usług drogą elektroniczną, w tym pomocy technicznej, a w przypadku wyrażenia odrębnej zgody - także w celach marketingowych.',
  'Osobie, której dane dotyczą, przysługują prawa wynikające z RODO: prawo dostępu do danych, ich sprostowania i usunięcia, prawo wniesienia sprzeciwu wobec przetwarzania, w tym wobec przetwarzania w celach marketingowych oraz wobec przekazania danych innemu administratorowi, a także prawo wniesienia skargi do organu nadzorczego.',
  'Podanie danych i wyrażenie zgody jest dobrowolne. Zgodę można wycofać w dowolnym momencie, co nie wpływa na zgodność z prawem przetwarzania dokonanego przed jej wycofaniem. Aby wypisać adres e-mail z listy odbiorców, wystarczy skorzystać z odnośnika umieszczonego w każdej wiadomości lub napisać na podany wyżej adres.',
  'Stosujemy środki techniczne i organizacyjne, które zapewniają ochronę danych odpowiednią do zagrożeń, w szczególności zabezpieczają je przed udostępnieniem osobom nieupoważnionym, utratą i uszkodzeniem.',
  'Czytaj więcej na serwisie www w dziale Informacje prawne.',
].join(' ');
export const servicePhoneZelvo = maker.servicePhoneZelvo;
export const servicePhoneBrisko = maker.servicePhoneBrisko;
export const servicePhone2 = `${maker.emergencyPhone} - telefon awaryjny`;
export const servicePhone1Time = maker.servicePhoneHours;
export const servicePhone2Time = maker.emergencyPhoneHours;
export const serviceDebugMail = maker.serviceDebugMail;
export const serviceWWW = deployment.sites.zelvoName;
export const serviceKavel = `${maker.name}, <a href='https://${maker.site}' target='_blank' rel='noopener noreferrer'>${maker.site}</a><br/>NIP: ${maker.nip}, REGON: ${maker.regon}`;
export const allowStats = 'Zgoda na wysyłanie statystyk';
export const MarketingRODORequired = 'Wyrażenie zgody na przetwarzanie danych osobowych jest wymagane';
/** Help at the consent to statistics; the argument is the name of the product. */
export const settingsAllowStats = `W celu udoskonalania Programu \${p0} - zgodnie z warunkami licencji, aplikacja przesyła dane statystyczne na serwery producenta, ${maker.name} oraz na serwery Google Analytics. Przesyłane dane dotyczą m.in. poszukiwanych i wykorzystywanych formularzy. Przesyłane dane statystyczne w żaden sposób nie pozwalają na identyfikację użytkownika ani powiązanie ich z jakimikolwiek danymi osobowymi.`;
export const RegulaminRODO = `<p>Wyrażam zgodę na przetwarzanie przez ${maker.name} podanych przeze mnie danych osobowych w celu świadczenia usług drogą elektroniczną (w tym pomocy technicznej) wskazanych w udostępnionym na Serwisie/Platformie ${deployment.sites.zelvoName} <a href='${productPage('regulamin')}' target='_blank' rel='noopener noreferrer'>regulaminie</a></p>`;
