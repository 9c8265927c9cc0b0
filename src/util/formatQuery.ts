/** Parameters as the query of an address, with its leading "?". */
export function formatQuery(entries: [name: string, value: any][], encode = true): string {
  const write = encode ? encodeURIComponent : String;
  return entries.map(([key, value], index) => `${index ? '&' : '?'}${write(key)}=${write(value ?? '')}`).join('');
}
