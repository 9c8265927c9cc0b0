/** The class name of a page or dialog of the wizard. */
export type PageName =
  | Exclude<keyof typeof import('./pages/startPages'), 'AkordeonProperties'>
  | keyof typeof import('#edeklaracje/epit/pages')
  | keyof typeof import('#edeklaracje/pages')
  | keyof typeof import('#opp/pages')
  | keyof typeof import('#podsumowanie/pages')
  | keyof typeof import('#przychody/pages')
  | keyof typeof import('#ulgi/pages');
