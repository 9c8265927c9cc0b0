import { ActionsTypes } from '#actions/ActionsTypes';
import { MenuDropdown } from '#core/MenuDropdown';
import type { DBForm } from '#model/DBForm';
import { DeviceUtil } from '#settings/DeviceUtil';
import { Icons } from '#settings/Icons';
import { Icon } from '#ui/Icon';
import { MenuButton } from '#ui/MenuButton';
import { MenuItemVO } from '#ui/MenuItemVO';

const { FORM_ADD_ATTACHMENT, FORM_REMOVE_ATTACHMENT, FORM_SELECT_ATTACHMENT } = ActionsTypes;

interface AttachmentsProps {
  form: DBForm;
  onAction: (item: MenuItemVO) => void;
}

/** Offers the forms that go with the document's own. */
export function EditorTopAttachments({ form, isTitled, onAction }: AttachmentsProps & { isTitled: boolean }) {
  const slots = form.temp_formDef?.getAttachments() ?? [];
  if (!slots.length || !form.temp_isEditable) return null;
  const item = new MenuItemVO(FORM_ADD_ATTACHMENT, 'Załącz', Icons.ATTACH);
  item.children = slots.map((slot) => new MenuItemVO(FORM_ADD_ATTACHMENT, slot.label, null, slot));
  return (
    <MenuButton
      popoverClassName="EditorTopAttachmentsPopover"
      item={item}
      iconOnly={!isTitled}
      iconSize={isTitled ? 18 : 24}
      title={isTitled ? '' : 'Załącz'}
      onClick={onAction}
    />
  );
}

/** The forms of the document as tabs, on a phone as a list. */
export function EditorLeftAttachments({ form, onAction, selectedIndex }: AttachmentsProps & { selectedIndex: number }) {
  const tabs = form.forms.map((_, index) => {
    const icon = index ? Icons.ATTACH : Icons.FORM;
    return Object.assign(new MenuItemVO(FORM_SELECT_ATTACHMENT, form.getFormDef(index)!.symbol, icon, index), { iconSize: 22 });
  });
  if (tabs.length < 2) return null;
  const renderClose = (index: number) =>
    index > 0 &&
    form.temp_isEditable && (
      <Icon
        icon={Icons.CLOSE}
        size={16}
        aria-label={`Usuń załącznik ${tabs[index].title}`}
        onClick={() => onAction(new MenuItemVO(FORM_REMOVE_ATTACHMENT, null, null, index))}
      />
    );
  if (DeviceUtil.isMobi()) {
    return (
      <div className="EditorLeftAttachments mobi">
        <MenuDropdown dataProvider={tabs} selectedItem={tabs[selectedIndex]} onChange={onAction} />
        {renderClose(selectedIndex)}
      </div>
    );
  }
  return (
    <div className="EditorLeftAttachments" role="tablist" aria-label="Formularz i załączniki">
      {tabs.map((tab, index) => (
        <div key={form.forms[index].uid} className={`AttachmentTab${index === selectedIndex ? ' selectedTab' : ''}`}>
          <button type="button" role="tab" aria-selected={index === selectedIndex} onClick={() => onAction(tab)}>
            {tab.title}
          </button>
          {renderClose(index)}
        </div>
      ))}
    </div>
  );
}
