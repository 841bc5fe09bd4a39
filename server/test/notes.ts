/*
 * Builds a note's plain text and its rich rows from the same lines, so the two agree for whatever
 * number of rows.
 */
import { randomUUID } from 'node:crypto';

/** The payload of a checklist as the app saves it, each row in three styles. */
export function checklist(rows: number) {
  const lines = Array.from({ length: rows }, (_, row) => [
    `Moving box ${row}: `,
    'plates and glasses, ',
    'kitchen',
  ]);
  const span = (text: string) => ({
    id: randomUUID(),
    text,
    len: text.length,
    stype: ['bold'],
    styleList: { fontFamily: 'bold' },
    tag: 'body',
    NewLine: false,
  });
  // With 2 rows `content` is two lines with one newline between them, the first "Moving box 0:
  // plates and glasses, kitchen"; with 0 both parts are empty.
  return {
    content: lines.map((texts) => texts.join('')).join('\n'),
    richContent: lines.map((texts) => ({
      id: randomUUID(),
      type: 'RICH_TASK',
      value: [{ id: randomUUID(), component: 'text', content: texts.map(span) }],
      withBullet: false,
      withCheckBox: true,
      isCheckboxDone: false,
      sortable: true,
      draggable: true,
    })),
  };
}
