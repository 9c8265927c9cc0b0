/** The icons that tell what became of a declaration or a JPK file, with their width and height. */
export const statusSizes = {
  EDEKLARACJA: [32.44, 32.44],
  EDEKLARACJA_WHITE: [32.44, 32.44],
  EDEKLARACJA_PENDING: [37.44, 32.44],
  EDEKLARACJA_ERROR: [37.44, 32.44],
  EDEKLARACJA_SUCCESS: [37.44, 32.44],
  EDEKLARACJA_INFO: [37.44, 32.44],
  EDEKLARACJA_REMOVE: [37.44, 32.44],
  EDEKLARACJA_ATT: [37.44, 32.44],
  EDEKLARACJA_EPODPIS: [38, 33],
  JPK: [28, 32],
  JPK_ATT: [35.44, 32.44],
  JPK_EPODPIS: [35.44, 32.44],
  JPK_ERROR: [35.91, 32.44],
  JPK_PENDING: [35.44, 32.44],
  JPK_STATUS: [35.44, 32.44],
  JPK_SUCCESS: [35.44, 32.44],
} as const;

export type StatusIconId = keyof typeof statusSizes;
