const NO_TEXTS: unknown[] = [null, undefined, 'null', 0, false];

const PARAGRAPHS = [
  'Lorem ipsum dolor sit amet, consectetur adipiscing elit, sed do eiusmod tempor incididunt ut labore et dolore magna aliqua.',
  'Ut enim ad minim veniam, quis nostrud exercitation ullamco laboris nisi ut aliquip ex ea commodo consequat.',
  'Duis aute irure dolor in reprehenderit in voluptate velit esse cillum dolore eu fugiat nulla pariatur.',
  'Excepteur sint occaecat cupidatat non proident, sunt in culpa qui officia deserunt mollit anim id est laborum.',
  'Sed ut perspiciatis unde omnis iste natus error sit voluptatem accusantium doloremque laudantium.',
];

export class TextUtils {
  /** Whether a value has a text to show: not one of a missing value, an empty text, "null", 0 and false. */
  static isText(value: unknown): boolean {
    return !NO_TEXTS.includes(value) && String(value) !== '';
  }

  /** So many paragraphs of placeholder text for test screens. */
  static getLoremIpsum(count = 5): string {
    return Array.from({ length: count }, (_, index) => `<p>${PARAGRAPHS[index % PARAGRAPHS.length]}</p>`).join('');
  }
}
