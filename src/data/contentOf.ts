import type { XMLTree } from '#util/XMLWriter';

/** Members that change without anybody's work: the number of savings, the step that was open, what is made anew each time. */
const PASSING = ['version', 'settings', 'datePrint', 'daneXML', 'generatedXML', 'generatedEdekXML'];
/** Members with which a return is counted, and tells the server who asks. */
const TECHNICAL = ['appName', 'atrybuty', 'ecommerceTracked'];
/** The type of a form's fields, which get another id with each computation. */
const FIELDS = 'com.kavel.data.FormFields';

/**
 * What an item says by its tree, however often it was stored and wherever: empty members come and go on the way. Members of the
 * names in `ignored` do not count, nor do those of which `isNothing` says so.
 */
export function contentOf(
  tree: XMLTree,
  ignored: readonly string[] = [],
  isNothing: (name: string, member: any) => boolean = () => false,
): string {
  const members = Object.entries(tree).filter(([name]) => !PASSING.includes(name));
  const omitted = [...TECHNICAL, ...ignored];
  return JSON.stringify(members, function (this: any, name, member) {
    const isOmitted = omitted.includes(name) || (name === 'id' && this['@type'] === FIELDS);
    return isOmitted || isEmpty(member) || isNothing(name, member) ? undefined : member;
  });
}

function isEmpty(member: any): boolean {
  if (member === null || member === '') return true;
  return typeof member === 'object' && Object.hasOwn(member, '#text') && isEmpty(member['#text']);
}
