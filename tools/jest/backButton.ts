/** Stands in for `platform/input/backButton` in every test. */
const handlers: (() => boolean)[] = [];

export function listenToBackButton(handler: () => boolean) {
  handlers.push(handler);
  return () => void handlers.splice(handlers.indexOf(handler), 1);
}

/** Presses the phone's Back, and says whether anybody dealt with it. */
export const pressBack = () => handlers.findLast((handler) => handler()) !== undefined;
