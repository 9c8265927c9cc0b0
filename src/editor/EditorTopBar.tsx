import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { ActionsTypes } from '#actions/ActionsTypes';
import { FormViewVO } from '#data/FormViewVO';
import { getDBFormActions } from '#documents/documentMenu';
import type { DBFormDef } from '#model/DBFormDef';
import { MenuButton } from '#ui/MenuButton';
import type { MenuItemVO } from '#ui/MenuItemVO';
import type { BriskoEditorStore } from './BriskoEditorStore';
import { EditorLeftAttachments, EditorTopAttachments } from './EditorAttachments';
import { runEditorAction } from './editorActions';

const {
  APP_EDITOR_CLOSE,
  APP_EDITOR_DESIGN,
  APP_EDITOR_VIEW_FORM,
  APP_EDITOR_VIEW_WIZARD,
  APP_EDITOR_ZOOM_IN,
  APP_EDITOR_ZOOM_OUT,
  APP_SHOW_FORM_INFO,
  FORM_COPY_CORRECT,
  FORM_DOWNLOAD,
  FORM_EDEKL,
  FORM_EDEKL_STATUS,
  FORM_SAVE,
  FORM_SEND_MAIL,
  PRINTER,
} = ActionsTypes;

/** What is done with the document. */
const DOCUMENT = [FORM_SAVE, FORM_DOWNLOAD, PRINTER, FORM_EDEKL, FORM_EDEKL_STATUS, FORM_SEND_MAIL, FORM_COPY_CORRECT];
/** These keep their titles where there is room for any. */
const TITLED: string[] = [APP_EDITOR_VIEW_WIZARD, APP_EDITOR_VIEW_FORM];

/** What the buttons show: from this width on their titles, short ones, or nothing beside their icons. */
const SIZES = { full: 1180, small: 700, icon: 0 };
type BarSize = keyof typeof SIZES;

/** How much room the bar has: the menu may stand beside it. */
function useBarSize(): [bar: RefObject<HTMLDivElement | null>, size: BarSize] {
  const bar = useRef<HTMLDivElement>(null);
  const [size, setSize] = useState<BarSize>('icon');
  useLayoutEffect(() => {
    const measure = () => {
      const width = bar.current!.clientWidth;
      setSize((Object.keys(SIZES) as BarSize[]).find((name) => width >= SIZES[name])!);
    };
    measure();
    const observer = new ResizeObserver(measure);
    observer.observe(bar.current!);
    return () => observer.disconnect();
  }, []);
  return [bar, size];
}

/** The other way to show the form, if it has two. */
export function otherView(formDef: DBFormDef | null, { viewType }: FormViewVO): string[] {
  if (!formDef?.hasWizard()) return [];
  return [viewType === FormViewVO.VIEW_TYPE_FORM ? APP_EDITOR_VIEW_WIZARD : APP_EDITOR_VIEW_FORM];
}

/** What can be done with the open document, its attachments, and how it is shown. */
export function EditorTopBar({ store }: { store: BriskoEditorStore }) {
  const [bar, size] = useBarSize();
  const { form, selectedIndex, view } = store.state;
  const formDef = form!.getFormDef(selectedIndex);
  // A form without steps stands on its pages beside one that has them.
  const inSteps = view.viewType === FormViewVO.VIEW_TYPE_WIZARD && formDef?.hasWizard();
  const zoom = inSteps ? [] : [APP_EDITOR_ZOOM_OUT, APP_EDITOR_ZOOM_IN];
  const ofView = [APP_EDITOR_DESIGN, ...otherView(formDef, view), ...zoom, APP_SHOW_FORM_INFO, APP_EDITOR_CLOSE];
  const onAction = ({ data, id }: MenuItemVO) => runEditorAction(store, id!, data);
  const renderButton = (item: MenuItemVO, isTitled: boolean) => (
    <MenuButton
      key={item.id}
      item={item}
      iconOnly={!isTitled}
      labelField={size === 'small' ? 'shortTitle' : 'title'}
      title={isTitled ? '' : (item.title ?? '')}
      onClick={onAction}
    />
  );
  return (
    <div ref={bar} className="EditorTopBar">
      <div className="buttons" role="toolbar" aria-label="Formularz">
        {getDBFormActions([form!], DOCUMENT).map((item) => renderButton(item, size !== 'icon'))}
        <EditorTopAttachments form={form!} isTitled={size !== 'icon'} onAction={onAction} />
        <div className="rightButtons">
          {getDBFormActions([form!], ofView).map((item) => renderButton(item, size === 'full' && TITLED.includes(item.id!)))}
        </div>
      </div>
      <EditorLeftAttachments form={form!} selectedIndex={selectedIndex} onAction={onAction} />
    </div>
  );
}
