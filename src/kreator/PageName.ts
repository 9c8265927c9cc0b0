/** Pages and dialogs that are there. */
type BuiltPage =
  | Exclude<keyof typeof import('./pages/startPages'), 'AkordeonProperties'>
  | keyof typeof import('#edeklaracje/epit/pages')
  | keyof typeof import('#edeklaracje/pages')
  | keyof typeof import('#opp/pages')
  | keyof typeof import('#podsumowanie/pages')
  | keyof typeof import('#przychody/pages')
  | keyof typeof import('#ulgi/pages');

/** Those that are still to come. Whoever builds one takes its line away: the compiler names a page that is both. */
interface PageToCome extends Partial<Record<BuiltPage, never>> {
  KrajeTravelo: true;
}

/** The class name of a page or dialog of the wizard. */
export type PageName = BuiltPage | keyof PageToCome;
