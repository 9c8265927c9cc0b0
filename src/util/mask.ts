const HIDDEN = '***';
/** A name of a secret with its value, in an address, a form or a JSON text. */
const SECRET =
  /([\w-]*(?:password|passwd|haslo|token|cryptkey|secret|authorization)[\w-]*"?\s*[:=]\s*)(?:"(?:[^"\\]|\\.)*"|(?:Bearer )?[^\s&#,;}\]"']+)/gi;
/** PESEL and NIP, with and without dashes, and bank accounts. */
const IDENTITY = /\b(?:\d{10,11}|\d{3}-\d{3}-\d\d-\d\d|\d{3}-\d\d-\d\d-\d{3}|\d\d(?: ?\d{4}){6})\b/g;
/** Mail addresses, with the reference under which a receipt is mailed to them. */
const MAIL = /[\w.+-]+(?:@|%40)[\w-]+(?:\.[\w-]+)+(?:\/[\da-f]{32}\b)?/gi;
/** Whom a partner is to call. */
const CONTACT = /(\/travelo\/)[^\s"']+/g;
/** Documents as they are sent: XML, and Base64 of anything. */
const DOCUMENT = /<\?xml[\s\S]*|[A-Za-z0-9+/]{200,}=*/g;

/** The text without passwords, tokens, identities and documents: nothing leaves for a log without it. */
export function mask(text: string): string {
  return text
    .replace(DOCUMENT, (document) => `[${document.length} ${HIDDEN}]`)
    .replace(SECRET, `$1${HIDDEN}`)
    .replace(CONTACT, `$1${HIDDEN}`)
    .replace(MAIL, HIDDEN)
    .replace(IDENTITY, HIDDEN);
}

/** Names of form fields and members whose values no record of a request may hold. */
export function isSecret(name: string): boolean {
  return /password|passwd|haslo|token|cryptkey|secret|authorization/i.test(name);
}
