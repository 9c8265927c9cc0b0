/** Where the pages of the wizard are. */
export const wizardPages = [
  () => import('#kreator/pages/startPages'),
  () => import('#przychody/pages'),
  () => import('#ulgi/pages'),
  () => import('#podsumowanie/pages'),
  () => import('#opp/pages'),
  () => import('#edeklaracje/pages'),
  () => import('#edeklaracje/epit/pages'),
];

type NamesIn<Module> = Module extends unknown ? keyof Module : never;

/** The class name of a page of the wizard: a step that names another one does not compile. */
export type PageName = NamesIn<Awaited<ReturnType<(typeof wizardPages)[number]>>>;
