import { Thread } from '../threads.ts';

/** Milliseconds. The largest honest mail takes two seconds, and several times that on a small computer. */
const PATIENCE = 60_000;
/** Beside the attachments. Endless short lines take many times their size. */
const MOST_MEGABYTES = 256;

export interface CalendarEvent {
  what?: string;
  where?: string;
  /** In milliseconds. Unless `isUtc`, what the clock at the place shows. */
  start: number;
  end: number;
  isDay: boolean;
  isUtc: boolean;
}

export interface Mail {
  subject?: string;
  text?: string;
  /** Few, or their attachment is left as it is. */
  events: CalendarEvent[];
  attachments: { contentType: string; filename?: string; content: Uint8Array }[];
}

/**
 * The mail in this file, and those that were forwarded as its attachments: each as if it had been sent by itself. Fails
 * when it wants more time or memory than any honest mail.
 */
export async function readMails(path: string): Promise<Mail[]> {
  const program = new URL('./parts/mailThread.mjs', import.meta.url);
  const thread = new Thread(program, { path }, { maxOldGenerationSizeMb: MOST_MEGABYTES });
  try {
    return await thread.ask<Mail[]>({}, PATIENCE);
  } finally {
    await thread.end();
  }
}
