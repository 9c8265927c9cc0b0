/*
 * Draws a settings page as a heading over the content that a subclass supplies, once the state
 * says it is loaded.
 */
import type { ReactNode } from 'react';
import { ViewComponent } from '#ui/ViewComponent';

export interface BaseSettingsPageState {
  /** Nothing is drawn before. */
  loaded: boolean;
  title: string;
}

/** Base of the pages that the settings show, one at a time. */
export class BaseSettingsPage<P = object, S = object> extends ViewComponent<P, S & BaseSettingsPageState> {
  override getInitialState(): S & BaseSettingsPageState {
    // Loaded from the start: a subclass that has to fetch something first must begin with false
    // and set it later.
    return { loaded: true, title: 'Ustawienia' } as S & BaseSettingsPageState;
  }

  renderContent(): ReactNode {
    return null;
  }

  override render() {
    const { loaded, title } = this.state;
    if (!loaded) return null;
    return (
      <div className={this.getClassName('BaseSettingsPage')}>
        {title && <h2 className="settings-title">{title}</h2>}
        <div className="settings-content">{this.renderContent()}</div>
      </div>
    );
  }
}
