import { reload } from '#core/reload';
import { FaultVO } from '#lib/FaultVO';
import { T } from '#texts/T';
import { Button } from '#ui/Button';
import { InlineNotifyItem } from '#ui/InlineNotifyItem';
import { useStoreState } from '#ui/useStoreState';
import type { BriskoEditorStore } from './BriskoEditorStore';
import { EditorAlerts } from './EditorAlerts';
import { EditorBottomBar } from './EditorBottomBar';
import { EditorContent } from './EditorContent';
import { EditorTopBar } from './EditorTopBar';
import { FormPreloader } from './FormPreloader';

/** What the editor has open: the document's actions, its forms as tabs, and the one in sight. */
export function EditorPageContent({ store }: { store: BriskoEditorStore }) {
  const state = useStoreState(store);
  if (!state) return null;
  const { error, form, view } = state;
  if (error) return <Fault fault={error} onRetry={() => store.reopen()} />;
  if (!form) return <FormPreloader message={view.getLoaderTitle()} />;
  const { selected } = store;
  return (
    <div className="EditorPageContent">
      <EditorTopBar store={store} />
      <EditorAlerts form={form} />
      {selected instanceof FaultVO ? (
        <Fault fault={selected} onRetry={() => store.showAs(view.viewType)} />
      ) : selected ? (
        <EditorContent key={selected.formFields.uid} manager={selected} view={view}>
          <EditorBottomBar store={store} />
        </EditorContent>
      ) : (
        <FormPreloader message={view.getLoaderTitle()} />
      )}
    </div>
  );
}

/** Why there is nothing to edit, and what helps. The address is part of the message: never markup. */
function Fault({ fault: { message, status }, onRetry }: { fault: FaultVO; onRetry: () => void }) {
  const needsNewPage = status === FaultVO.STATUS_GONE;
  return (
    <>
      <InlineNotifyItem type={InlineNotifyItem.TYPE_ERROR} className="page-notify">
        {message}
      </InlineNotifyItem>
      {status !== FaultVO.STATUS_NOT_FOUND && (
        <div className="buttonsVGroup">
          <Button onClick={needsNewPage ? reload : onRetry}>{needsNewPage ? T.reload : T.tryAgain}</Button>
        </div>
      )}
    </>
  );
}
