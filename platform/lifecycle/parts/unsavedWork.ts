/** What would be lost if the app ended now, each kind by its name. */
export const unsavedWork = new Set<string>();

export function noteUnsavedWork(isThere: boolean, reason = 'uploads') {
  if (isThere) unsavedWork.add(reason);
  else unsavedWork.delete(reason);
}
