/** Stored documents, printing, mail and invoices. */
export const documentTexts = {
  formGotowy: 'Formularz jest gotowy do wydrukowania lub wysyłki do urzędu',
  formSavedTempInfo: 'Formularz został tymczasowo zapisany i będzie widoczny w zakładce Dane tymczasowe.',
  formSavedTempInfoZelvo: 'Formularz został tymczasowo zapisany i będzie widoczny w zakładce ${p0}.',
  formSavedLocalStorageAlert:
    'Kończy się miejsce danych tymczasowych w przeglądarce (5MB). Aby nie stracić danych załóż konto na Dysku zelvo.',
  formSavedConflictVersion:
    'Aktualnie edytowany formularz został zmodyfikowany na innym urządzeniu. Zamknij otwarty formularz bez zapisywania zmian i otwórz go ponownie, aby mozna było kontynuować.',
  formUsunacZalacznik: 'Czy na pewno chcesz usunąć ten załącznik?',
  deleteForm: 'Czy na pewno usunąć ${p0}?',
  deleteFormStatus200:
    'Niektóre formularze nie powinny być usuwane (np. formularze wysłane do systemu e-Deklaracje). Czy na pewno chcesz usunąć ${p0}?',
  deleteFormPermanent: 'Czy na pewno usunąć na zawsze ${p0}?<br/>UWAGA! Operacja nie może zostać cofnięta.',
  formArchivedCurrent: 'Aktualnie obowiązuje formularz <b>${p0}</b>',
  redirectToActualForm: 'Przenieś mnie na aktualny',
  nieobslugiwanyZalacznik:
    'Próbujesz dodać załącznik, który nie jest jeszcze obsługiwany w wersji brisko online. Przejdz na desktop i dokończ wypełnianie formularza.',
  maxAttachments: 'Maksymalnie można dodać ${p0} ${p1}',
  infoAboutFormPopupAlertText:
    'Przed wydrukowaniem lub wysłaniem dokumentu prosimy uważnie przeczytać wypełniony formularz, a w razie wątpliwości skonsultować go ze specjalistą, na przykład doradcą podatkowym lub prawnikiem. Udostępniane wzory pism, umów i formularzy mają charakter ogólny, dlatego przed użyciem należy dostosować je do własnej sytuacji: uzupełnić brakujące dane, usunąć zapisy, które Cię nie dotyczą, oraz sprawdzić kwoty i terminy. To Ty samodzielnie oceniasz, czy wybrany formularz odpowiada stanowi faktycznemu i obowiązującym przepisom prawa. Program pomaga w wypełnieniu dokumentu, ale nie zastępuje porady prawnej ani podatkowej.',
  printFooterText: 'Wydrukowano z Programu ${p0}',
  printFooterInvoiceText:
    'Wydrukowano z programu ${p0}. Widok poglądowy, oryginał faktury znajduje się  w programie brisko desktop.',
  sendMailComplete: 'Wiadomość została wysłana mailem na adres ${p0}',
  sendMailFault: 'Przepraszamy. Nie udało się wysłać wiadomości na mail: ${p0}',
  formSendMailComplete: 'Deklaracja została wysłana mailem na adres ${p0}',
  formSendMailFault: 'Przepraszamy. Nie udało się wysłać ${p1} na mail: ${p0}',
  formSendMailLinkComplete: 'Link do programu brisko został wysłany na adres ${p0}',
  formSendMailLinkFault: 'Przepraszamy. Nie udało się wysłać linku do programu brisko na mail: ${p0}',
  logDataSendComplete: 'Zgłoszenie do serwisu zostało wysłane',
  logDataSendFault: 'Przepraszamy. Nie udało się wysłać zgłoszenia do serwisu',
  formTemplateSavedInfo: 'Szablon dokumentu zaktualizowany, kolejna faktura otrzyma numer: ${p0}',
  deleteInvoicePermanent:
    'Czy na pewno usunąć na zawsze ${p0}?<br/>UWAGA! Faktury nie mogą zostać przeniesione do kosza, operacja nie może zostać cofnięta, a numeracja faktur może zostac zaburzona.',
  invoiceTemplateWarning:
    'Faktura jest już zapisana w bazie danych z numerem: ${p0}. <br />Zmiana szablonu dokumentu <b>spowoduje nadanie nowego numeru faktury</b>, oraz może wpłynąć na <b>utratę ciągłości numeracji</b>.<br />Czy na pewno chcesz zmienić szablon dokumentu?',
  invoiceNumberWarning:
    "Jeśli chcesz ustawić numer od którego program ma kontynuować numerację faktur dla wybranego szablonu kliknij 'edytuj szablon'.<br />Jeśli chcesz ręcznie podać numer faktury, i nie używać szablonu numeracji dla tej faktury kliknij 'ustaw ręcznie'. W przypadku ręcznej zmiany numeru faktury program <b>nie będzie kontynuował numeracji</b> automatycznie",
  paymentInDocumentInfo: 'Płatność powiązana z dokumentem - widoczna na wydruku dokumentu',
  invoiceProfileMPP:
    'Zaznacz tą opcje, aby program na podstawie zmian kwot automatycznie zarządzał MPP na fakturze. Przy włączonej opcji kliknięcie w pole na fakturze dotyczące MPP spowoduje wyłączenie automatycznego zarządzania na tej fakturze oraz korekt stworzonych z takiej faktury.',
  fakturyDisplayAppName: 'brisko e-faktury online',
  PradmoChoiceDialog:
    'Generowanie i wysyłka plików JPK jest możliwa przez Pradmo w aplikacji brisko desktop albo w aplikacji brisko online. Jeśli potrzebujesz zaawansowanych funkcji, takich jak np. importy danych, zalecamy Pradmo w aplikacji desktop. Sposób generowania i wysyłki JPK możesz później zmienić w ustawieniach aplikacji.<br /><br />Wybierz aplikację, w której chcesz wygenerować i wysłać plik JPK.',
  helpBriskoHomePageBazaFormularzy: 'Na tej liście znajdują się puste formularze, które możesz wypełnić w naszym programie.',
  helpBriskoHomePageFeaturedForms: 'Na tej liście znajdują się najnowsze formularze, które możesz wypełnić w naszym programie.',
  helpBriskoHomePageForms: 'Na tej liście znajdują się dokumenty, które zostały zapisane.',
  iloscDrukowBrisko: '6600',
};
