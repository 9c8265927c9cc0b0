import type { CSSProperties, MouseEvent } from 'react';
import { AppController } from '#actions/AppController';
import { ToolsSuggestAddressChangeActionVO } from '#actions/vo/ToolsSuggestAddressChangeActionVO';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { ListItem } from '#ui/ListItem';
import { Markup } from '#ui/Markup';
import { MenuButton } from '#ui/MenuButton';
import type { MenuEntry } from '#ui/SimpleMenuItem';
import { UIComponent } from '#ui/UIComponent';
import { ViewComponent } from '#ui/ViewComponent';

interface FieldSearchPageRendererProps {
  data: any;
  labelField: string;
  onClick: (item: any) => void;
  /** The row offers to report a changed address. */
  showSuggest?: boolean;
  style?: CSSProperties;
}

const MENU: MenuEntry = {
  icon: Icons.SETTINGS,
  hasChildren: true,
  children: [{ id: 'address', title: 'Zgłoś zmianę adresu urzędu' }],
};

/** An entry on the search page of a field. */
export class FieldSearchPageRenderer extends ViewComponent<FieldSearchPageRendererProps> {
  /** The second half of a double click was meant for the field that opened the page. */
  readonly _onClick = (event: MouseEvent): void => {
    if (event.detail < 2) this.props.onClick(this.props.data);
  };

  readonly menuChange = (): void => {
    AppController.handleAction(new ToolsSuggestAddressChangeActionVO(this.props.data));
  };

  getItem(): MenuEntry {
    return MENU;
  }

  renderSuggestIcon() {
    return <MenuButton item={this.getItem()} iconOnly title="Więcej" onClick={this.menuChange} />;
  }

  override render() {
    const { data, labelField, showSuggest, style } = this.props;
    return (
      <ListItem className="FieldSearchPageRenderer" modifier="longdivider" style={style}>
        <UIComponent customClass="center kavelui-flex" onClick={this._onClick}>
          <Markup className="kavelui-full" html={String(data[labelField] ?? '')} />
          <span className="choose">
            <Icon icon={Icons.CHECK} />
            Wybierz
          </span>
        </UIComponent>
        {showSuggest && this.renderSuggestIcon()}
      </ListItem>
    );
  }
}
