export interface Option {
  id: string;
  title: string;
  isDefault: boolean;
}

/**
 * The options of a choice field as its definition writes them: "id:title" or a title alone, separated by "|", a "*" at the
 * default one. The whole may stand in parentheses.
 */
export function readOptionList(text: string): Option[] {
  const list = text.startsWith('(') ? text.slice(1, -1) : text;
  return list.split('|').map((entry) => {
    const option = entry.replaceAll('*', '');
    const colon = option.indexOf(':');
    return {
      id: colon < 0 ? option : option.slice(0, colon),
      title: option.slice(colon + 1),
      isDefault: entry.includes('*'),
    };
  });
}
