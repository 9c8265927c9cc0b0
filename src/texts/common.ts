// Titles and buttons of dialogs, validation, navigation and lists.

import { maker } from '#settings/maker';

export const question = 'Pytanie';
export const information = 'Informacja';
export const attention = 'Uwaga';
export const warning = 'Ostrzeżenie';
export const error = 'Błąd';
export const yes = 'Tak';
export const no = 'Nie';
export const cancel = 'Anuluj';
export const goBack = 'Cofnij';
export const ok = 'OK';
export const rozumiem = 'Rozumiem';
export const tryAgain = 'Spróbuj ponownie';
export const dialogSave = 'Zapisz';
export const dialogCancel = 'Anuluj';
export const saveChanges = 'Zapisz zmiany';
export const fieldRequired = 'Wypełnienie tego pola jest wymagane';
export const fieldNumberPositive = 'Podaj wartość większą lub równą 0';
export const fieldNoInputLabel = '- nic nie wpisujemy -';
export const pomoc = 'Pomoc';
export const actionRemove = 'Usuń';
export const myForms = 'Moje formularze';
export const summary = 'Σ Suma';
export const simpleListRemoveConfirm = 'Czy na pewno usunąć?';
export const notFoundError = 'Niestety nic nie znaleziono. Spróbuj zmienić kryteria wyszukiwania.';
export const noProfilesError = 'Nie posiadasz jeszcze żadnych profili';
export const searchPrompt = 'Znajdź element';
export const formSearchNoItems = 'Nie znaleziono formularzy. Spróbuj wpisać inną frazę.';
export const wczytywanieDeklaracji = 'Wczytywanie deklaracji...';
export const wczytywanieDanych = 'Wczytywanie danych...';
export const serviceMail = maker.serviceMail;
export const kreatorWorkingHard = 'Poczekaj chwilę na przeliczenie Twojej deklaracji PIT';
export const homeStart = 'Nie posiadasz jeszcze przygotowanych deklaracji za rok ${p0}.';
