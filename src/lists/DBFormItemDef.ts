import { DBForm } from '#model/DBForm';
import { Icons } from '#settings/Icons';
import { BaseItemDef } from './BaseItemDef';
import { DBFormItemPanel } from './DBFormItemPanel';
import { DBFormItemRenderer } from './DBFormItemRenderer';

/** Documents as lists show them. */
export class DBFormItemDef extends BaseItemDef {
  override id = 'DBForm';
  override model = DBForm;
  override label = 'Formularz';
  override labelMulti = 'Formularze';
  override icon = Icons.FORM;
  override renderer = DBFormItemRenderer;
  override pageRenderer = DBFormItemPanel;
}
