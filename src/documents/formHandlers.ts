/** What carries out the commands that concern one stored form. */
export { FormCreateAction } from './FormCreateAction';
export { FormDownloadEdekXMLAction } from './FormDownloadEdekXMLAction';
export { FormDownloadJSONAction } from './FormDownloadJSONAction';
export { FormDownloadPDFAction } from './FormDownloadPDFAction';
export { FormDownloadPDFEdekXMLAction } from './FormDownloadPDFEdekXMLAction';
export { FormDownloadXMLAction } from './FormDownloadXMLAction';
export { FormDuplicateAction } from './FormDuplicateAction';
export { FormEditAction } from './FormEditAction';
export { FormGetXMLAction } from './FormGetXMLAction';
export { FormPrintPDFAction } from './FormPrintPDFAction';
export { FormRemoveAction } from './FormRemoveAction';
export { FormRestoreAction } from './FormRestoreAction';
export { FormReturnToListAction } from './FormReturnToListAction';
