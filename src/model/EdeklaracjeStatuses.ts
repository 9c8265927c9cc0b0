import { Icons } from '#settings/Icons';

/** What the application shows of a declaration in one state. */
export interface StatusInfo {
  id: number;
  label: string;
  labelMin: string;
  /** Its place in a sorted list: what failed comes first. */
  index: number;
  icon: string;
  /** For files of the standard audit form. */
  iconJPK: string;
  color: string;
  alertType: 'info' | 'message' | 'error';
  formInfo: string;
  formInfoShort?: string;
}

/** The codes of the government's gateway, reduced to the few states that matter to a person. */
export class EdeklaracjeStatuses {
  static readonly ACTION_SEND = 'send';
  static readonly ACTION_REQUEST_UPO = 'requestUPO';

  static readonly STATUS_NOT_SENT = -1;
  /** Delivered, the gateway works on it. */
  static readonly STATUS_PENDING = 0;
  static readonly STATUS_SUCCESS = 1;
  static readonly STATUS_ERROR = 2;
  /** Signed and ready to send. */
  static readonly STATUS_SIGNED = 3;

  /** In the order of the states' values. */
  static readonly STATUS_TYPES: readonly StatusInfo[] = [
    {
      id: -1,
      label: 'niewysłane',
      labelMin: 'niewysłane',
      index: 1,
      icon: Icons.EDEKLARACJA,
      iconJPK: Icons.JPK,
      color: '#333333',
      alertType: 'info',
      formInfo: 'Formularz nie został wysłany',
    },
    {
      id: 0,
      label: 'przetwarzanie',
      labelMin: 'przetwarzanie',
      index: 2,
      icon: Icons.EDEKLARACJA_PENDING,
      iconJPK: Icons.JPK_PENDING,
      color: '#333333',
      alertType: 'info',
      formInfo: 'Formularz jest w trakcie e-wysyłki do systemu Ministerstwa Finansów i nie może być w tej chwili edytowany',
      formInfoShort: 'Formularz w trakcie e-wysyłki do systemu Ministerstwa Finansów',
    },
    {
      id: 1,
      label: 'wysłane poprawnie',
      labelMin: 'poprawne',
      index: 3,
      icon: Icons.EDEKLARACJA_SUCCESS,
      iconJPK: Icons.JPK_SUCCESS,
      color: '#007e1d',
      alertType: 'message',
      formInfo: 'Formularz został wysłany do systemu Ministerstwa Finansów i nie może być w tej chwili edytowany',
      formInfoShort: 'Formularz wysłany do systemu Ministerstwa Finansów',
    },
    {
      id: 2,
      label: 'błąd wysyłki',
      labelMin: 'błąd',
      index: 0,
      icon: Icons.EDEKLARACJA_ERROR,
      iconJPK: Icons.JPK_ERROR,
      color: '#cf2222',
      alertType: 'error',
      formInfo: 'Błąd wysyłki do systemu Ministerstwa Finansów. Popraw wpisane dane i spróbuj wysłać e-Deklarację ponownie',
      formInfoShort: 'Błąd wysyłki e-Deklaracji. Popraw dane i spróbuj ponownie',
    },
    {
      id: 3,
      label: 'podpisany',
      labelMin: 'podpisany',
      index: 4,
      icon: Icons.EDEKLARACJA_EPODPIS,
      iconJPK: Icons.JPK_EPODPIS,
      color: '#333333',
      alertType: 'message',
      formInfo: 'Formularz jest podpisany i przygotowany do e-wysyłki, nie może być w tej chwili edytowany',
      formInfoShort: 'Formularz jest podpisany i przygotowany do e-wysyłki',
    },
  ];

  /** The state that a gateway code stands for; a missing code is an error. */
  static getStatusType(code: number | null | undefined): number {
    if (typeof code !== 'number') return EdeklaracjeStatuses.STATUS_ERROR;
    if (code === 191) return EdeklaracjeStatuses.STATUS_SIGNED;
    if (code >= 200 && code <= 299) return EdeklaracjeStatuses.STATUS_SUCCESS;
    if ((code >= 301 && code <= 399) || [102, 120, 122].includes(code)) return EdeklaracjeStatuses.STATUS_PENDING;
    return code <= 0 ? EdeklaracjeStatuses.STATUS_NOT_SENT : EdeklaracjeStatuses.STATUS_ERROR;
  }

  static getStatusTypes(): readonly StatusInfo[] {
    return EdeklaracjeStatuses.STATUS_TYPES;
  }

  static getStatusInfoByType(type: number): StatusInfo | undefined {
    return EdeklaracjeStatuses.STATUS_TYPES[type + 1];
  }
}
