import { type CSSProperties, createElement, Fragment, PureComponent, type ReactNode } from 'react';
import { wholeNames } from './wholeNames';

interface MarkupProps {
  html: string | null | undefined;
  id?: string;
  className?: string;
  style?: CSSProperties;
}

/** What texts are set with: emphasis, breaks, lists and links. */
const KNOWN = new Set(['b', 'strong', 'i', 'em', 'u', 'br', 'p', 'div', 'span', 'nobr', 'h6', 'ul', 'li', 'a', 'pre']);
/** Elements whose text is not meant to be read. */
const SILENT = new Set(['script', 'style', 'svg', 'math', 'title', 'textarea', 'select', 'iframe', 'noembed', 'noframes']);
/** To the web, to mail and inside the page. */
const LINK = /^(?:https?:|mailto:|#)/i;

/**
 * Draws a text that holds markup. It may come from a server, a file or another user: it is read where nothing runs or loads,
 * and drawn anew with what is known to be harmless.
 */
export class Markup extends PureComponent<MarkupProps> {
  override render() {
    const { html, ...props } = this.props;
    return <div {...props}>{html && drawChildren(new DOMParser().parseFromString(html, 'text/html').body)}</div>;
  }
}

function drawChildren(parent: Node): ReactNode[] {
  return Array.from(parent.childNodes, (node, key) => {
    if (node instanceof Text) return createElement(Fragment, { key }, wholeNames(node.data));
    const name = node.nodeName.toLowerCase();
    if (!(node instanceof Element) || SILENT.has(name)) return null;
    const children = drawChildren(node);
    if (!KNOWN.has(name)) return children;
    return createElement(name, { key, ...attributesOf(node) }, ...children);
  });
}

function attributesOf(element: Element) {
  const read = (name: string) => element.getAttribute(name) ?? undefined;
  const href = read('href');
  const { style = [] } = element as HTMLElement;
  return {
    className: read('class'),
    href: href && LINK.test(href) ? href : undefined,
    target: read('target'),
    rel: read('rel'),
    style: Object.fromEntries(Array.from(style as ArrayLike<string>, (name) => [toMember(name), (style as any)[name]])),
  };
}

/** "font-size" as "fontSize". */
function toMember(name: string): string {
  return name.replace(/-(.)/g, (_, letter) => letter.toUpperCase());
}
