/** What only a screen reader says, of controls that show no text. */
export const labels = {
  close: 'Zamknij',
  clear: 'Wyczyść',
  previousMonth: 'Poprzedni miesiąc',
  nextMonth: 'Następny miesiąc',
  month: 'Miesiąc',
  year: 'Rok',
};
