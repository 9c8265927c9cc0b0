/** Every text that screens share, by name; those that no code names stay out of the bundle. `format` fills the placeholders. */
export * as T from './all';
