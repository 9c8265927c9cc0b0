import { maker } from '#settings/maker';

/** Taxpayer profiles, the account and the settings. */
export const accountTexts = {
  profileDefaultName: 'domyślny',
  zelvoProfileDefaultName: 'domyślny',
  profileNewYear: 'Czy chcesz utworzyć profil danych na rok ${p0}?',
  profileWithoutNip: 'Nie chcę wypełniać dokumentów firmowych w tym profilu',
  helpProfileWithoutNip:
    'Po zaznaczeniu tego pola będziesz mógł założyć profil bez podawania numeru NIP. Ten profil nie będzie miał dostępu do dokumentów firmowych. Aby móc skorzystać ze wszystkich typów formularzy niezbędne jest przypisanie NIPu firmy do profilu',
  profileFormsLimit:
    'Maksymalna liczba formularzy jaką można zapisać do profilu wynosi ${p0}. Jeżeli Twoja baza zawiera więcej dokumentów, należy ją podzielić na kilka profili.',
  userDefaultName: 'Administrator',
  userProfile: 'Twój profil',
  userEmail: 'E-mail',
  userPasswordResetEmail: 'Podaj adres e-mail',
  userPasswordResetHelp:
    'Podaj adres e-mail użyty podczas rejestracji. Na podany adres e-mail wyślemy dalsze wskazówki do zresetowania Twojego hasła',
  userPasswordResetNew1: 'Podaj nowe hasło',
  userPasswordResetNew2: 'Potwierdź nowe hasło',
  userPassword: 'Hasło',
  userRegisterEmail: 'Podaj adres e-mail',
  userRegisterPassword: 'Podaj hasło',
  userNotLogged: 'Niezalogowany',
  briskoAccountTimeDiffError:
    'Uwaga! Wykryto zbyt dużą różnicę czasu pomiędzy komputerem a serwerem. Upewnij się, że masz ustawioną poprawną datę i godzinę na komputerze.',
  blokadaEmailInfo:
    'Ten e-mail jest zablokowany w systemie kavel. Możesz wpisać inny e-mail lub jeśli chcesz go odblokować, prosimy o kontakt z firmą kavel.',
  settingsKlawiatura: 'Używaj klawiatury alfabetycznej dla pól liczbowych',
  settingsPrintUppercase: 'Drukuj wartości w polach wielkimi literami',
  settingsPrintBold: 'Drukuj wartości w polach pogrubioną czcionką',
  settingsPrintZeros: 'Wypełniaj puste pola kwot zerami',
  settingsShowPrompts: 'Pokazuj podpowiedzi w polach formularza',
  settingsKwotaSlownie: 'Pokazuj kwotę słownie w formie uproszczonej np. JED*DWA 10/100',
  settingsDontRedirectAfterLogout: 'Nie pokazuj tej strony po otwarciu aplikacji',
  allowStats: 'Zgoda na wysyłanie statystyk',
  settingsAllowStats:
    'W celu udoskonalania Programu ${p0} - zgodnie z warunkami licencji, aplikacja przesyła dane statystyczne na serwery producenta, ' +
    maker.name +
    ' oraz na serwery Google Analytics. Przesyłane dane dotyczą m.in. poszukiwanych i wykorzystywanych formularzy. Przesyłane dane statystyczne w żaden sposób nie pozwalają na identyfikację użytkownika oraz powiązanie ich z jakimikolwiek danymi osobowymi.',
};
