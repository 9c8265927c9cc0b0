const SERVER_UNAVAILABLE =
  'Wystąpił problem z dostępem do internetu lub nasze serwery są przeciążone. Spróbuj ponownie za chwilę.';

/** General errors; "fault" and a number answers a request that ended with this status. */
export const faultTexts = {
  unknownError: 'Nieznany błąd',
  appError: 'Błąd aplikacji',
  authorizationError: 'Błąd uwierzytelnienia',
  authorizationErrorLogin: 'Autoryzacja nie powiodła się. Zaloguj się ponownie.',
  timeoutError: 'Upłynął limit czasu oczekiwania. Spróbuj ponownie za chwilę',
  connectionError: 'Błąd połączenia z serwerem',
  connectionErrorFull: 'Błąd połączenia z serwerem. Spróbuj ponownie za chwilę',
  serverResponseError: 'Błąd odpowiedzi serwera. Spróbuj ponownie za chwilę',
  serverTemporaryUnavailable: SERVER_UNAVAILABLE,
  connectionTempError: 'Problemy z połączeniem',
  fault0: 'Nieznany błąd',
  fault401: 'Błąd uwierzytelniania',
  fault403: 'Brak uprawnień do wykonania tej czynności',
  fault404: 'Nie znaleziono elementu',
  fault405: 'Niedozwolona czynność',
  fault406: 'Niepoprawny format odpowiedzi serwera [${p0}]',
  fault408: 'Upłynął limit czasu zapytania do serwera. Spróbuj ponownie za chwilę',
  fault418: 'Błąd obsługi odpowiedzi serwera [${p0}]',
  fault500: 'Nieznany błąd komunikacji z serwerem',
  fault503: SERVER_UNAVAILABLE,
  taskUnfinished: 'Nie można rozpocząć kolejnej operacji, zaczekaj aż program zakończy pracę nad aktualnym zadaniem.',
  nipRegonVerifyError: 'Błąd weryfikacji NIP/REGON',
  fatalErrorSend: 'Prosimy o zgłoszenie błędu do naszego serwisu celem dalszej weryfikacji.',
  fatalErrorSendService: 'Zgłoś błąd do serwisu',
  notAllowedDriveProfileAction: 'Użytkownik nie posiada uprawnień do wykonania tej czynności w aktualnym profilu',
};
