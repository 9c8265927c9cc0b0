/** The table of a list, and what stands in the row of a document. */
export { DBFormItemRenderer } from './DBFormItemRenderer';
export { ElementsList } from './ElementsList';
