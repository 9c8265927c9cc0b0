import { DBProfile } from '#data/DBProfile';
import { Icons } from '#settings/Icons';
import { latePart } from '#ui/latePart';
import { BaseItemDef } from './BaseItemDef';

/** Taxpayer profiles as lists show them. */
export class DBProfileItemDef extends BaseItemDef {
  override id = 'DBProfile';
  override model = DBProfile;
  override label = 'Profil';
  override labelMulti = 'Profile';
  override icon = Icons.PROFILE;
  override renderer = latePart(async () => (await import('./DBProfileItemRenderer')).DBProfileItemRenderer);
  override pageRenderer = latePart(async () => (await import('./DBProfileItemPanel')).DBProfileItemPanel);
}
