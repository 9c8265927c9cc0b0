import { decodeHTML, encodeHTML } from 'entities';

/** Texts with HTML entities. They stand apart from `StringUtil`, for the names of all entities are a long list. */
export class HtmlEntities {
  /** The text with every character that has a named entity, and every other one outside ASCII, written as an entity. */
  static encodeHtmlEntities(text: string): string {
    return encodeHTML(text);
  }

  /** The text with its entities decoded. */
  static decodeHtmlEntities(text: string): string {
    return decodeHTML(text);
  }

  /** The text without the characters that the listed entities stand for. */
  static removeHtmlEntities(text: string, entities: readonly string[], decodeWords = false): string {
    const encoded = entities.reduce((rest, entity) => rest.replaceAll(entity, ''), encodeHTML(text));
    const decoded = decodeHTML(encoded);
    if (!decodeWords) return decoded;
    return decoded
      .split(' ')
      .map((word) => (/^&[^&;]+;$/.test(word) ? decodeHTML(word) : word))
      .join(' ');
  }

  /** The encoded forms of tags, with `closing` also of the closing ones, for `removeHtmlEntities`. */
  static createHtmlEntities(names: readonly string[], closing = false): string[] {
    return names.flatMap((name) => (closing ? [`&lt;${name}&gt;`, `&lt;&sol;${name}&gt;`] : [`&lt;${name}&gt;`]));
  }
}
