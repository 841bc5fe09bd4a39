/**
 * Makes the creators of a slice, each of which copies the named fields and leaves out everything else that it is
 * given. `Fields` says once what each name means in the whole slice.
 *
 *   const creator = creatorOf<{ id: string; country: string }>();
 *   export const setCountry = creator(HOME.SET_COUNTRY, 'country');
 */
export const creatorOf =
  <Fields extends object>() =>
  <Name extends keyof Fields>(type: string, ...names: Name[]) =>
  (fields: Pick<Fields, Name>) => ({
    type,
    payload: Object.fromEntries(
      names.filter((name) => name in fields).map((name) => [name, fields[name]]),
    ) as Pick<Fields, Name>,
  });

/** Makes a creator whose action says all by its type. */
export const withoutPayload = (type: string) => () => ({ type, payload: {} });

/** The same for the slices whose readers expect no `payload` at all. */
export const typeOnly = (type: string) => () => ({ type });
