/** What a user does with documents: saving, sending, printing and the like. */
export { FormCopyCorrectOperation } from './FormCopyCorrectOperation';
export { FormDownloadOperation } from './FormDownloadOperation';
export { FormEdeklOperation } from './FormEdeklOperation';
export { FormPrintOperation } from './FormPrintOperation';
export { FormSaveOperation } from './FormSaveOperation';
export { FormSendMailOperation } from './FormSendMailOperation';
export { FormValidateAndSaveOperation } from './FormValidateAndSaveOperation';
export { countFromLast, findLastFiled, maySend } from './followCorrections';
export { ItemRenameOperation } from './ItemRenameOperation';
export { ShowTempFormOperation } from './ShowTempFormOperation';
export { findStoredSince } from './storedSince';
