/**
 * Every text that screens share, by name; `format` fills the placeholders. Those that no code names stay out of the bundle:
 * `const { … } = T` would bring them all.
 */
export * as T from './all';
