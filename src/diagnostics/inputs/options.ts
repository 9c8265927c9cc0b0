import type { Option } from '#ui/FormUtil';

/** What the testers offer to choose from. */
export const options: Option[] = ['text1', 'text2abc', 'text3'].map((value, index) => ({
  value,
  label: value,
  index: index + 1,
}));
