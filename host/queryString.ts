/** For web pages that load this script: the parameters of the page's address; one that is given again has the list of its values. */
export const queryString: Record<string, string | string[]> = Object.create(null);

for (const piece of location.search.slice(1).split('&')) {
  const [name, text = ''] = piece.split('=');
  if (!name) continue;
  const value = decode(text);
  queryString[name] = name in queryString ? [queryString[name], value].flat() : value;
}

Object.assign(window, { QueryString: queryString });

/** Malformed text is read as it was written. */
function decode(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
