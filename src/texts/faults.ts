const SERVER_UNAVAILABLE =
  'Wystąpił problem z dostępem do internetu lub nasze serwery są przeciążone. Spróbuj ponownie za chwilę.';

// General errors; "fault" and a number answers a request that ended with this status.

export const unknownError = 'Nieznany błąd';
export const appError = 'Błąd aplikacji';
export const connectionErrorFull = 'Błąd połączenia z serwerem. Spróbuj ponownie za chwilę';
export const serverTemporaryUnavailable = SERVER_UNAVAILABLE;
export const connectionTempError = 'Problemy z połączeniem';
export const fault0 = 'Nieznany błąd';
export const fault401 = 'Błąd uwierzytelniania';
export const fault403 = 'Brak uprawnień do wykonania tej czynności';
export const fault404 = 'Nie znaleziono elementu';
export const fault405 = 'Niedozwolona czynność';
export const fault406 = 'Niepoprawny format odpowiedzi serwera. Sprawdź połączenie z internetem i spróbuj ponownie za chwilę.';
export const fault408 = 'Upłynął limit czasu zapytania do serwera. Spróbuj ponownie za chwilę';
export const fault410 =
  'Program został zaktualizowany albo połączenie było przerwane. Wczytaj stronę ponownie. Wpisane dane zostaną zachowane.';
export const reload = 'Wczytaj ponownie';
export const fault418 = 'Błąd obsługi odpowiedzi serwera. Połączenie zostało przerwane, spróbuj ponownie za chwilę.';
export const fault500 = 'Nieznany błąd komunikacji z serwerem';
export const fault503 = SERVER_UNAVAILABLE;
export const taskUnfinished = 'Nie można rozpocząć kolejnej operacji, zaczekaj aż program zakończy pracę nad aktualnym zadaniem.';
export const fatalErrorSend = 'Prosimy o zgłoszenie błędu do naszego serwisu celem dalszej weryfikacji.';
export const fatalErrorSendService = 'Zgłoś błąd do serwisu';
export const authorizationError = 'Błąd uwierzytelnienia';
export const timeoutError = 'Upłynął limit czasu oczekiwania. Spróbuj ponownie za chwilę';
export const connectionError = 'Błąd połączenia z serwerem';
export const serverResponseError = 'Błąd odpowiedzi serwera. Spróbuj ponownie za chwilę';
export const nipRegonVerifyError = 'Błąd weryfikacji NIP/REGON';
