/** A text from an address: the application escapes slashes several times, so that no server between takes them for its own. */
export function readText(text: string): string {
  return text.replace(/%(25)*2F/gi, '/');
}
