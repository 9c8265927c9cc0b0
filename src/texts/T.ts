/**
 * Every text that screens share, by name; `format` fills the placeholders. Each is named where it is used: `const { … } = T`
 * would bring all of them to the first page.
 */
export * as T from './all';
