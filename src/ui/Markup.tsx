import { type CSSProperties, PureComponent } from 'react';
import { sanitizeHtml } from './sanitize';

interface MarkupProps {
  html: string | null | undefined;
  id?: string;
  className?: string;
  style?: CSSProperties;
}

/** Draws a text that holds markup. It may come from a server, a file or another user, so it is cleaned first. */
export class Markup extends PureComponent<MarkupProps> {
  override render() {
    const { html, ...props } = this.props;
    // biome-ignore lint/security/noDangerouslySetInnerHtml: the one place that draws markup, always cleaned
    return <div {...props} dangerouslySetInnerHTML={{ __html: sanitizeHtml(html) }} />;
  }
}
