import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { Icon } from './Icon';
import { Markup } from './Markup';

/** An explanation above the fields of a dialog; links are allowed. */
export function InfoParagraphForDialogs({ infoText }: { infoText: string }) {
  return (
    <div className="InfoParagraph">
      <div className="info-icon">
        <Icon icon={Icons.INFORMATION} size={S.iconSize} />
      </div>
      <Markup className="info-text" html={infoText} />
    </div>
  );
}
