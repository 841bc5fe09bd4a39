/** Whether the device can place notes in the room. No build can so far, so it stays unset. */
export const isAvailable: boolean | undefined = undefined;
