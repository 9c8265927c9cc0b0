// Invoices of the forms edition.

export const formTemplateSavedInfo = 'Szablon dokumentu zaktualizowany, kolejna faktura otrzyma numer: ${p0}';
export const deleteInvoicePermanent =
  'Czy na pewno usunąć na zawsze ${p0}?<br/>UWAGA! Faktury nie mogą zostać przeniesione do kosza, operacja nie może zostać cofnięta, a numeracja faktur może zostać zaburzona.';
export const invoiceTemplateWarning =
  'Faktura jest już zapisana w bazie danych z numerem: ${p0}. <br />Zmiana szablonu dokumentu <b>spowoduje nadanie nowego numeru faktury</b>, oraz może wpłynąć na <b>utratę ciągłości numeracji</b>.<br />Czy na pewno chcesz zmienić szablon dokumentu?';
export const invoiceNumberWarning =
  "Jeśli chcesz ustawić numer, od którego program ma kontynuować numerację faktur dla wybranego szablonu, kliknij 'edytuj szablon'.<br />Jeśli chcesz ręcznie podać numer faktury i nie używać szablonu numeracji dla tej faktury, kliknij 'ustaw ręcznie'. W przypadku ręcznej zmiany numeru faktury program <b>nie będzie kontynuował numeracji</b> automatycznie";
export const paymentInDocumentInfo = 'Płatność powiązana z dokumentem - widoczna na wydruku dokumentu';
export const invoiceProfileMPP =
  'Zaznacz tę opcję, aby program na podstawie zmian kwot automatycznie zarządzał MPP na fakturze. Przy włączonej opcji kliknięcie w pole na fakturze dotyczące MPP spowoduje wyłączenie automatycznego zarządzania na tej fakturze oraz korekt stworzonych z takiej faktury.';
export const fakturyDisplayAppName = 'brisko e-faktury online';
