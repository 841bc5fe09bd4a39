/** Why a document is not shown. Only `unreachable` may go better the next time. */
export type PdfFailure = 'missing' | 'unreachable' | 'locked' | 'broken';

export const failureOfStatus = (status: number): PdfFailure =>
  status === 404 || status === 410 ? 'missing' : 'unreachable';
