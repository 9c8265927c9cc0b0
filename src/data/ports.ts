/** What records and data services ask of folders further down docs/architecture.md; filled in at start. */
export const ports = {
  /** Name and icon of the kind under which lists show a record. */
  itemType: (_record: object): { label: string; icon?: string } | null => null,
  /** The label of a form field by its name. */
  fieldLabel: (_name: string): string | null | undefined => null,
  /** Makes known what documents hold: lists do without it. Nothing to wait for when it is known already. */
  documentTypes: (): Promise<void> | null => null,
  /** Links and switches of a partner edition by its code. */
  partnerConfig: (_code: string): any => ({}),
};
