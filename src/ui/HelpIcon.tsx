/*
 * Draws a help link whose make-up depends on the room there is. On a tablet the label and the
 * children show; elsewhere an internal link is just its icon and an external one adds the short
 * label. The anchor carries no href, so mouse and keyboard both end in `_open`, which resolves the
 * address with `helpURL` and passes it on.
 */
import { type CSSProperties, type KeyboardEvent, PureComponent, type ReactNode, type SyntheticEvent } from 'react';
import { Utils } from '#actions/Utils';
import { helpURL } from '#data/helpURL';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { T } from '#texts/T';
import { Icon } from './Icon';

interface HelpIconProps {
  /** The address, or a template of one. */
  url?: string;
  label?: string;
  /** Stands in for the label of an outside page where there is little room. */
  shortLabel?: string;
  /** The page belongs to somebody else. */
  external?: boolean;
  title?: string;
  style?: CSSProperties;
  children?: ReactNode;
}

/** A link to a help article or another page. */
export class HelpIcon extends PureComponent<HelpIconProps> {
  override render() {
    const { children, external, label, shortLabel = T.pomoc, style, title } = this.props;
    const roomy = Config.isTablet();
    // Whether words or children will be drawn; if not, the anchor gets an aria-label, since the
    // icon alone has no name.
    const hasText = roomy ? label || children : external;
    return (
      <a
        className="HelpIcon help"
        target="_blank"
        role="link"
        tabIndex={0}
        {...{ style, title }}
        aria-label={hasText ? undefined : label || shortLabel}
        onMouseDown={this._open}
        onKeyDown={this._handleKeyDown}
      >
        {!external && <Icon className="help" modifier="inline" size={S.iconSizeSmall} icon={Icons.HELP} />}
        {roomy && children}
        {roomy && label && <span className="label help">{label}</span>}
        {!roomy && external && <span className="label help">{shortLabel}</span>}
        {external && <Icon className="help" modifier="inline" size={S.iconSizeSmall} icon={Icons.OPEN_EXTERNAL} />}
      </a>
    );
  }

  /**
   * The press stops here, so a row or menu around the link does not react too.
   */
  private readonly _open = (event: SyntheticEvent): void => {
    event.preventDefault();
    event.stopPropagation();
    if (this.props.url) Utils.navigateToURL(helpURL(this.props.url));
  };

  /**
   * An anchor without href does not answer Enter by itself.
   */
  private readonly _handleKeyDown = (event: KeyboardEvent): void => {
    if (event.key === 'Enter') this._open(event);
  };
}
