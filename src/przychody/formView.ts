import { FieldTypes } from '#fields/FieldTypes';
import type { FieldRow } from '#kreator/content/PageContent';
import type { DanePrzychody } from '#pit/DanePrzychody';
import { Config } from '#settings/Config';
import { DeviceUtil } from '#settings/DeviceUtil';

export const [FORM, LIST] = ['1', '2'];

/** Whether what a payer has sent is typed in as it is printed, or as a list of fields. */
export const view: FieldRow<DanePrzychody> = {
  name: 'view',
  type: FieldTypes.RADIO_GROUP,
  label: 'Rodzaj widoku',
  required: true,
  props: {
    dataProvider: [
      { id: FORM, label: 'Widok formularza' },
      { id: LIST, label: 'Widok kreatora' },
    ],
    horizontal: true,
    modifier: 'nobackground',
  },
  when: hasRoomForForm,
};

/** The form is as wide as its paper. */
export function hasRoomForForm(): boolean {
  return Config.WINDOW_INITIAL_W > 1024 && DeviceUtil.isDesktopOnline();
}
