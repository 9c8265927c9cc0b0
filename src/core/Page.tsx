import type { ReactNode } from 'react';
import { UIComponent } from '#ui/UIComponent';

interface PageProps {
  /** What is heard when the focus comes into the content; without it, all of the text. */
  label?: string | null;
  renderToolbar?: (() => ReactNode) | null;
  /** Draws what stays in sight below the content. */
  renderFixed?: (() => ReactNode) | null;
}

/** The frame of every page: toolbar, content that scrolls, and what stays below it. */
export class Page extends UIComponent<PageProps> {
  override render() {
    const { children, label, renderFixed, renderToolbar } = this.props;
    const fixed = renderFixed?.();
    return (
      <div {...this._getValidProps()}>
        {renderToolbar?.()}
        <div className="page-content" tabIndex={-1} {...(label && { role: 'group', 'aria-label': label })}>
          {children}
        </div>
        {fixed && <div className="page-fixed">{fixed}</div>}
      </div>
    );
  }
}
