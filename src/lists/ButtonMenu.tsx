import type { ReactNode } from 'react';
import { Icons } from '#settings/Icons';
import { Box } from '#ui/Box';
import { MenuButton } from '#ui/MenuButton';
import { MenuItemVO } from '#ui/MenuItemVO';
import { UIComponent, type UIComponentProps } from '#ui/UIComponent';

interface ButtonMenuProps {
  dataProvider?: { source: MenuItemVO[] } | MenuItemVO[] | null;
  /** The entries that get a button of their own; without the list all do. */
  visibleActions?: readonly string[] | null;
  /** The menu behind "Więcej" offers these, too. */
  addVisibleActions?: boolean;
  /** "icon" for icons alone. */
  menuType?: string;
  /** The member of an entry that gives its label. */
  labelField?: string;
  boxAlign?: string;
  iconSize?: number;
  buttonModifier?: string;
  onAction?: (entry: MenuItemVO) => void;
  /** Pixels between the buttons. */
  spacing?: number;
}

/** Menu entries as buttons in a row, the less important ones behind a last button. */
export class ButtonMenu extends UIComponent<ButtonMenuProps> {
  static override defaultProps: Partial<ButtonMenuProps & UIComponentProps> = {
    ...UIComponent.defaultProps,
    menuType: 'button',
    labelField: 'title',
    boxAlign: 'align-left',
    iconSize: 18,
    buttonModifier: 'quiet',
    spacing: 10,
    modifier: 'horizontal',
  };

  override render(): ReactNode {
    const { addVisibleActions, boxAlign, dataProvider, modifier, spacing, visibleActions } = this.props;
    const entries = Array.isArray(dataProvider) ? dataProvider : dataProvider?.source;
    if (!entries) return null;
    const visible = entries.filter(({ id }) => !visibleActions || visibleActions.includes(id!));
    const isAllVisible = visible.length === entries.length;
    const more = new MenuItemVO('more', 'Więcej', Icons.MORE);
    more.tooltip = 'Więcej...';
    more.children = addVisibleActions ? entries : entries.filter((entry) => !visible.includes(entry));
    return (
      <div {...this._getValidProps()}>
        <Box direction={modifier as 'horizontal' | 'vertical'} modifier={boxAlign} hSpacing={spacing} vSpacing={spacing}>
          {visible.map((entry) => this._renderButton(entry))}
          {!isAllVisible && this._renderButton(more)}
        </Box>
      </div>
    );
  }

  private _renderButton(entry: MenuItemVO): ReactNode {
    const { buttonModifier, iconSize, labelField, menuType, onAction, testId = 'ButtonMenu' } = this.props;
    return (
      <MenuButton
        key={entry.id}
        item={entry}
        icon={entry.icon}
        iconSize={iconSize}
        iconOnly={menuType === 'icon'}
        title={entry.tooltip || entry.title || ''}
        labelField={labelField}
        buttonModifier={buttonModifier}
        data-testid={`${testId}-${entry.id}`}
        onClick={onAction}
      />
    );
  }
}
