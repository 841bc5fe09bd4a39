/** What was typed into the address form, for as long as the app runs: the form shows it again when it is reopened. */
export type TempHomeData = Partial<Record<'addressLine1' | 'addressLine2' | 'city' | 'zipCode', string>>;

let held: TempHomeData | null = {};

export const saveTempHomeData = (data: TempHomeData) => {
  held = data;
};
export const getTempHomeData = () => held;
export const resetTempHomeData = () => {
  held = null;
};
