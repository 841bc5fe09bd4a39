/** What buttons and other components have in common. */

export const CENTRED = { alignItems: 'center', justifyContent: 'center' } as const;
export const CENTRED_ROW = { ...CENTRED, flexDirection: 'row' } as const;
export const circle = (diameter: number) => ({
  width: diameter,
  height: diameter,
  borderRadius: diameter / 2,
});
export const DISABLED = { opacity: 0.5 } as const;
