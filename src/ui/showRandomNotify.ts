import { ArrayUtil } from '#util/ArrayUtil';
import { Dialogs } from './Dialogs';
import { MessageStyle } from './MessageStyle';

const { STYLE_ERROR, STYLE_INFO, STYLE_MESSAGE, STYLE_WARNING } = MessageStyle;

/** A notice of any of the styles, to look at. */
export function showRandomNotify(allowCancel = true): void {
  const style = ArrayUtil.randomItem([STYLE_INFO, STYLE_MESSAGE, STYLE_ERROR, STYLE_WARNING]);
  Dialogs.showNotify('Lorem ipsum dolor sit amen Lorem ipsum dolor sit amen', { style, time: 10_000, allowCancel });
}
