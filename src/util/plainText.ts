const HIDDEN = /<(script|style)\b[^>]*>[\s\S]*?<\/\1[^>]*>|<!--[\s\S]*?-->/gi;
const TAG = /<[/!?]?[a-z](?:[^>"']|"[^"]*"|'[^']*')*>/gi;
const BARE_AMPERSAND = /&(?!(?:[a-z][a-z\d]*|#\d+|#x[a-f\d]+);)/gi;

/** What a text with markup shows, fit for markup again; a text without "<" stays as it is. */
export function plainText(text: string): string {
  if (!text.includes('<')) return text;
  return text.replace(HIDDEN, '').replace(TAG, '').replace(BARE_AMPERSAND, '&amp;').replace(/</g, '&lt;').replace(/>/g, '&gt;');
}
