/** No part reaches over a "<" that begins another one, and what has no end goes to the end: a hostile text is read as fast. */
const TAG =
  /<!\[CDATA\[[\s\S]*?(?:\]\]>|$)|<!--[\s\S]*?(?:-->|$)|<(\/?)([\d$][^\s/><]*)(?=[\s/>])(?:[^>"'<]|"[^"<]*"|'[^'<]*')*?(\/?)>/g;

/** The text without the elements that a map with keys such as "2023" gives: XML has no such names. */
export function withoutUnnameable(text: string): string {
  if (!/<[\d$]/.test(text)) return text;
  let [kept, from, depth, cutName] = ['', 0, 0, ''];
  for (const { 0: tag, 1: closing, 2: name, 3: selfClosing, index } of text.matchAll(TAG)) {
    if (!name || (depth ? name !== cutName : closing)) continue;
    if (!depth) {
      kept += text.slice(from, index);
      cutName = name;
    }
    if (closing) depth--;
    else if (!selfClosing) depth++;
    if (!depth) from = index + tag.length;
  }
  return depth ? text : kept + text.slice(from);
}
