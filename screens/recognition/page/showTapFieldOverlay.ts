export type TapFieldOptions = {
  /** The word that was tapped. */
  text: string;
  /** The title of the field that has taken it. */
  fieldName: string;
  /** The height of the tap on the screen. */
  top: number;
};

/** Says for a moment which field has taken the word that was tapped. */
export function showTapFieldOverlay(_options: TapFieldOptions): void {}
