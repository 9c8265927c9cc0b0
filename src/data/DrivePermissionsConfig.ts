/** What a drive user may do with a shared record, and who sees it. A level grants all that a smaller one grants. */
export class DrivePermissionsConfig {
  static readonly PERMISSION_READ = 1;
  static readonly PERMISSION_UPDATE = 8;
  static readonly PERMISSION_SHARE = 16;
  static readonly PERMISSION_ALL = 31;

  static readonly TITLES: Record<number, string> = {
    1: 'Odczyt',
    8: 'Edycja',
    16: 'Edycja i udostępnianie',
    31: 'Zarządzanie',
  };

  static readonly SHARE_TYPE_ALL = 0;
  static readonly SHARE_TYPE_OPERATORS = 1;
  static readonly SHARE_TYPE_PRIVATE = 2;

  static readonly SHARE_TYPES: Record<number, string> = { 0: 'Dla wszystkich', 1: 'Dla pracowników', 2: 'Tylko dla mnie' };
}
