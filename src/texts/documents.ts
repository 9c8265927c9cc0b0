// Stored documents, printing, mail and invoices.

export const formGotowy = 'Formularz jest gotowy do wydrukowania lub wysyłki do urzędu';
export const formSavedTempInfo = 'Formularz został tymczasowo zapisany i będzie widoczny w zakładce Dane tymczasowe.';
export const formSavedTempInfoZelvo = 'Formularz został tymczasowo zapisany i będzie widoczny w zakładce ${p0}.';
export const formSavedLocalStorageAlert =
  'Kończy się miejsce danych tymczasowych w przeglądarce (5MB). Aby nie stracić danych, załóż konto na Dysku Zelvo.';
export const attachmentNotLoaded = 'Nie udało się pobrać załącznika';
export const formUsunacZalacznik = 'Czy na pewno chcesz usunąć ten załącznik?';
export const deleteForm = 'Czy na pewno usunąć ${p0}?';
export const deleteFormStatus200 =
  'Niektóre formularze nie powinny być usuwane (np. formularze wysłane do systemu e-Deklaracje). Czy na pewno chcesz usunąć ${p0}?';
export const deleteFormPermanent = 'Czy na pewno usunąć na zawsze ${p0}?<br/>UWAGA! Operacja nie może zostać cofnięta.';
export const formArchivedCurrent = 'Aktualnie obowiązuje formularz <b>${p0}</b>';
export const redirectToActualForm = 'Przenieś mnie na aktualny';
export const nieobslugiwanyZalacznik =
  'Próbujesz dodać załącznik, który nie jest jeszcze obsługiwany w wersji brisko online. Przejdź na desktop i dokończ wypełnianie formularza.';
export const maxAttachments = 'Maksymalnie można dodać ${p0} ${p1}';
export const infoAboutFormPopupAlertText =
  'Przed wydrukowaniem lub wysłaniem dokumentu prosimy uważnie przeczytać wypełniony formularz, a w razie wątpliwości skonsultować go ze specjalistą, na przykład doradcą podatkowym lub prawnikiem. Udostępniane wzory pism, umów i formularzy mają charakter ogólny, dlatego przed użyciem należy dostosować je do własnej sytuacji: uzupełnić brakujące dane, usunąć zapisy, które Cię nie dotyczą, oraz sprawdzić kwoty i terminy. To Ty samodzielnie oceniasz, czy wybrany formularz odpowiada stanowi faktycznemu i obowiązującym przepisom prawa. Program pomaga w wypełnieniu dokumentu, ale nie zastępuje porady prawnej ani podatkowej.';
export const printFooterText = 'Wydrukowano z Programu ${p0}';
export const printFooterInvoiceText =
  'Wydrukowano z programu ${p0}. Widok poglądowy, oryginał faktury znajduje się w programie brisko desktop.';
export const formSendMailComplete = 'Deklaracja została wysłana mailem na adres ${p0}';
export const formSendMailFault = 'Przepraszamy. Nie udało się wysłać ${p1} na mail: ${p0}';
export const formSendMailLinkComplete = 'Link do programu brisko został wysłany na adres ${p0}';
export const formSendMailLinkFault = 'Przepraszamy. Nie udało się wysłać linku do programu brisko na mail: ${p0}';
export const logDataSendComplete = 'Zgłoszenie do serwisu zostało wysłane';
export const logDataSendFault = 'Przepraszamy. Nie udało się wysłać zgłoszenia do serwisu';
export const PradmoChoiceDialog =
  'Generowanie i wysyłka plików JPK jest możliwa przez Pradmo w aplikacji brisko desktop albo w aplikacji brisko online. Jeśli potrzebujesz zaawansowanych funkcji, takich jak np. importy danych, zalecamy Pradmo w aplikacji desktop. Sposób generowania i wysyłki JPK możesz później zmienić w ustawieniach aplikacji.<br /><br />Wybierz aplikację, w której chcesz wygenerować i wysłać plik JPK.';
export const iloscDrukowBrisko = '6600';
export const sendMailComplete = 'Wiadomość została wysłana mailem na adres ${p0}';
export const sendMailFault = 'Przepraszamy. Nie udało się wysłać wiadomości na mail: ${p0}';
