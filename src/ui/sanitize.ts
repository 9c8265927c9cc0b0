import DOMPurify from 'dompurify';

const OPTIONS = {
  ALLOWED_TAGS: ['b', 'strong', 'i', 'em', 'u', 'br', 'p', 'div', 'span', 'nobr', 'h6', 'ul', 'li', 'a'],
  ALLOWED_ATTR: ['class', 'style', 'href', 'target', 'rel'],
  ALLOWED_URI_REGEXP: /^(?:https?:|mailto:|#)/i,
  ADD_URI_SAFE_ATTR: ['target', 'rel'],
  ALLOW_ARIA_ATTR: false,
  ALLOW_DATA_ATTR: false,
};

/** Markup reduced to what texts are set with: emphasis, breaks, lists and links to the web, to mail and inside the page. */
export function sanitizeHtml(html: string | null | undefined): string {
  return html ? DOMPurify.sanitize(html, OPTIONS) : '';
}
