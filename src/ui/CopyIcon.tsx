import { Utils } from '#actions/Utils';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { copyText } from './copyText';
import { Icon } from './Icon';

interface CopyIconProps {
  text: string;
  /** The notice calls the text so. */
  fieldName?: string;
}

/** Copies the text that it stands beside. */
export function CopyIcon({ fieldName, text }: CopyIconProps) {
  const copy = () => (fieldName ? Utils.copyTextAndShowFieldName(text, fieldName) : copyText(text));
  return <Icon className="CopyIcon" icon={Icons.DUPLICATE} size={S.iconSizeSmall} title="Kopiuj" onClick={copy} />;
}
