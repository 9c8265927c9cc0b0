import type { ReactNode } from 'react';
import { FaultVO } from '#lib/FaultVO';
import type { Operation } from '#lib/Operation';
import type { DBForm } from '#model/DBForm';
import type { DaneKreatora } from '#pit/DaneKreatora';

/** What the wizard asks of the features beside it. The application fills these in at start. */
export const ports = {
  /** Stores a document in its profile; without `showMessage` nobody is asked or told. */
  saveForm(_form: DBForm, _options: { showMessage: boolean }): Promise<DBForm> {
    return Promise.reject(new FaultVO(FaultVO.STATUS_NOT_ALLOWED));
  },
  /**
   * The import of the prepared return into this one; its fault names the person whose identity was refused. None for who lacks
   * the assistant, and does not install it.
   */
  preparedReturnOperation: (_dane: DaneKreatora, _byAssistant: boolean): Promise<Operation | null> =>
    Promise.reject(new FaultVO(FaultVO.STATUS_NOT_ALLOWED)),
  /** What others have stored of a document since it was read here, if anything. */
  findStoredSince: async (_form: DBForm): Promise<DBForm | null> => null,
  /** The button of the drive in the toolbar. */
  driveButton: (): ReactNode => null,
};
