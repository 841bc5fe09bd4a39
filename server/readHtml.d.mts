// Plain JavaScript, because mails are read with it on a thread; see threads.ts.
import type { Handler } from 'htmlparser2';

/** Walks through HTML from outside, up to the tag `until` if there is one. */
export function readHtml(
  html: string,
  handler: Partial<Pick<Handler, 'onopentag' | 'ontext' | 'onclosetag'>>,
  until?: string,
): void;
