/** What a failed sign-in throws may be an error of the server, of the device or of a provider, a text, or nothing. */
type Failure = { type?: string | null; message?: string } | null | undefined;

/** One of `AUTH_ERRORS`, when the failure has a reason. */
export const failureType = (failure: unknown): string => (failure as Failure)?.type ?? '';

export const failureMessage = (failure: unknown): string => (failure as Failure)?.message ?? '';

/** The failure as reports and analytics keep it. JSON alone would leave out an error's message. */
export const errorText = (failure: unknown): string =>
  failure && typeof failure === 'object'
    ? JSON.stringify({ ...failure, message: failureMessage(failure) || undefined })
    : String(failure ?? '');
