import { DBProfile } from '#data/DBProfile';
import { Icons } from '#settings/Icons';
import { BaseItemDef } from './BaseItemDef';
import { DBProfileItemPanel } from './DBProfileItemPanel';
import { DBProfileItemRenderer } from './DBProfileItemRenderer';

/** Taxpayer profiles as lists show them. */
export class DBProfileItemDef extends BaseItemDef {
  override id = 'DBProfile';
  override model = DBProfile;
  override label = 'Profil';
  override labelMulti = 'Profile';
  override icon = Icons.PROFILE;
  override renderer = DBProfileItemRenderer;
  override pageRenderer = DBProfileItemPanel;
}
