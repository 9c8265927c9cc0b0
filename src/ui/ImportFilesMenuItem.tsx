import type { ChangeEvent, MouseEvent } from 'react';
import { BaseAppActions } from '#actions/BaseAppActions';
import { UIActions } from '#actions/UIActions';
import { FileUtil } from '#data/FileUtil';
import { Config } from '#settings/Config';
import { Icons } from '#settings/Icons';
import { S } from '#settings/S';
import { Button } from './Button';
import { Icon } from './Icon';
import { ListItem } from './ListItem';
import { ViewComponent } from './ViewComponent';

interface ImportFilesMenuItemProps {
  label?: string;
  selected?: boolean;
  iconSize?: number;
  tappable?: boolean;
  /** Closes the menu that the entry stands in. */
  onChoose?: () => void;
}

const BUTTON_STYLE = {
  color: '#222',
  fontWeight: 'normal',
  textTransform: 'none',
  cursor: 'pointer',
  padding: 0,
  letterSpacing: 0,
  fontSize: 16,
  width: '100%',
} as const;

/** The chooser lies unseen over the whole row. */
const INPUT_STYLE = { position: 'absolute', inset: 0, width: '100%', opacity: 0, cursor: 'pointer' } as const;

/** The menu entry that lets the user pick form files and hands them to the import. */
export class ImportFilesMenuItem extends ViewComponent<ImportFilesMenuItemProps> {
  static defaultProps: Partial<ImportFilesMenuItemProps> = { label: 'Importuj dane', iconSize: S.iconSize, tappable: true };

  override render() {
    const { iconSize, label, selected, tappable } = this.props;
    return (
      <Button modifier="quiet" style={BUTTON_STYLE}>
        <ListItem
          className={this.getClassName('SimpleMenuItem')}
          modifier="nodivider"
          style={{ width: '100%' }}
          hoverable={tappable}
        >
          <div className="left" style={{ marginRight: 3 }}>
            <Icon icon={Icons.IMPORT} size={iconSize} modifier={selected ? 'white' : null} />
          </div>
          <div className="center">{label}</div>
          <input
            type="file"
            multiple
            aria-label={label}
            data-testid="importXML"
            style={INPUT_STYLE}
            accept={FileUtil.getAllowedXMLExtensions()}
            onClick={forgetFiles}
            onChange={this._importFiles}
          />
        </ListItem>
      </Button>
    );
  }

  /** The files are taken along at once: the input goes with its menu, or forgets them when it is used again. */
  private readonly _importFiles = ({ target }: ChangeEvent<HTMLInputElement>): void => {
    const files = [...(target.files ?? [])];
    this.props.onChoose?.();
    if (!Config.isTablet()) UIActions.menuHide();
    BaseAppActions.importMultipleFiles({ target: { files } });
  };
}

/** The same files chosen again count as a change, too. */
function forgetFiles(event: MouseEvent<HTMLInputElement>): void {
  event.currentTarget.value = '';
}
