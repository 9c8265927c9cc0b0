import { cloneElement, isValidElement, type ReactNode } from 'react';
import { DBFormDef } from '#model/DBFormDef';
import { useStoreState } from '#ui/useStoreState';
import type { BriskoEditorStore } from './BriskoEditorStore';

/** The toolbar of the page with the title of the document, behind a "*" while it is not saved. */
export function EditorPageToolbar({ store, toolbar }: { store: BriskoEditorStore; toolbar: ReactNode }) {
  const { form } = useStoreState(store) ?? {};
  const title = form && form.title !== DBFormDef.DEFAULT_TITLE ? form.title : '';
  if (!isValidElement<{ title: string; profileEditable: boolean }>(toolbar)) return toolbar;
  const { isProfileEditable: profileEditable } = store;
  return cloneElement(toolbar, { title: title && form.unsaved ? `*${title}` : title, profileEditable });
}
