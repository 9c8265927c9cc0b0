import { createContext, type ReactElement } from 'react';
import type { UIConfig } from './UIConfig';

/** What the application frame hands to every component of the kit. */
export class UIContext {
  static readonly CONTEXT = createContext<UIContext>(new UIContext());

  config: UIConfig | null = null;
  /** Icon elements by the path of the icon. */
  iconsDict: Record<string, ReactElement> | null = null;
  /** Toolbar of the pages that are given none. */
  defaultToolbar: ReactElement | null = null;
  /** The store of the screen's state. */
  store: any = null;
}
