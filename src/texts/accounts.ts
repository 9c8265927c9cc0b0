// Taxpayer profiles, the account and the settings.

export const profileDefaultName = 'domyślny';
export const zelvoProfileDefaultName = 'domyślny';
export const profileWithoutNip = 'Nie chcę wypełniać dokumentów firmowych w tym profilu';
export const helpProfileWithoutNip =
  'Po zaznaczeniu tego pola będziesz mógł założyć profil bez podawania numeru NIP. Ten profil nie będzie miał dostępu do dokumentów firmowych. Aby móc skorzystać ze wszystkich typów formularzy niezbędne jest przypisanie NIPu firmy do profilu';
export const profileFormsLimit =
  'Maksymalna liczba formularzy jaką można zapisać do profilu wynosi ${p0}. Jeżeli Twoja baza zawiera więcej dokumentów, należy ją podzielić na kilka profili.';
export const userNotLogged = 'Niezalogowany';
export const blokadaEmailInfo =
  'Ten e-mail jest zablokowany w systemie Kavel. Możesz wpisać inny e-mail lub jeśli chcesz go odblokować, prosimy o kontakt z firmą Kavel.';
export const settingsKlawiatura = 'Używaj klawiatury alfabetycznej dla pól liczbowych';
export const settingsPrintUppercase = 'Drukuj wartości w polach wielkimi literami';
export const settingsPrintBold = 'Drukuj wartości w polach pogrubioną czcionką';
export const settingsPrintZeros = 'Wypełniaj puste pola kwot zerami';
export const settingsShowPrompts = 'Pokazuj podpowiedzi w polach formularza';
export const settingsKwotaSlownie = 'Pokazuj kwotę słownie w formie uproszczonej np. JED*DWA 10/100';
export const settingsDontRedirectAfterLogout = 'Nie pokazuj tej strony po otwarciu aplikacji';
