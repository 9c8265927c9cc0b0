/** The side of a help icon on which its text opens. */
export const HelpIconPlacement = { right: 'right', left: 'left', top: 'top', bottom: 'bottom' } as const;
