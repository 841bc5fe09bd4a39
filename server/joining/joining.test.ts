/*
 * Tests how texts, titles and notes that were changed apart become one. A table of small cases
 * fixes the wording and order of joined texts, and two large inputs try the limits on comparing.
 * The last test plays three writers who edit, save and lose messages at random, and then compares
 * the stored note with a record of all that was written and ticked. Its dice are seeded by the
 * round, so a failing round can be repeated exactly.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { Effort } from './lists.ts';
import { joinNote } from './notes.ts';
import { joinText, joinTitle } from './texts.ts';

// Each case gives its name, the text before, theirs, mine and the result. Where both add at one
// place, theirs comes first: "Oil twice " and "Oil thinly" give "Oil twice thinly".
for (const [what, before, theirs, mine, expected] of [
  [
    'both go on in one line',
    'Oil. A sen',
    "Oil. A sen Bo's words",
    'Oil. A sentence',
    "Oil. A sentence Bo's words",
  ],
  ['both go on behind a blank', 'Oil ', 'Oil twice ', 'Oil thinly', 'Oil twice thinly'],
  ['both add lines at the end', 'Oil', 'Oil\n\nPaint', 'Oil\n\nSand\nSweep', 'Oil\n\nPaint\n\nSand\nSweep'],
  [
    'one goes on in a line, the other below it',
    'Oil',
    'Oil twice\nPaint',
    'Oil thinly',
    'Oil twice thinly\nPaint',
  ],
  ['both go on after a comma', 'Milk', 'Milk, eggs', 'Milk, bread', 'Milk, eggs, bread'],
  ['both go on after a stop', 'Oil it', 'Oil it. Twice.', 'Oil it. Thinly.', 'Oil it. Twice. Thinly.'],
  ['both begin the text', '', 'Oil', 'Paint\nSand', 'Oil\nPaint\nSand'],
  ['both make the same change', 'a b\nc', 'a B\nc', 'a B\nc d', 'a B\nc d'],
  [
    'each changes a word of one line',
    'the old red door',
    'the new red door',
    'the old red gate',
    'the new red gate',
  ],
  [
    'both change one word',
    'x\n3 red doors\ny',
    'x\n4 red doors\ny',
    'x\n5 red doors\ny',
    'x\n4 red doors\n5 red doors\ny',
  ],
  ['one divides the line in which the other writes', 'a b c', 'a\nb c', 'a b d c', 'a\nb d c'],
  ['one deletes the line in which the other writes', 'x\na b\ny', 'x\ny', 'x\na b c\ny', 'x\na b c\ny'],
  ['one deletes all, and the other writes in a line', 'x\na b\ny', '', 'x\na b c\ny', 'a b c'],
  [
    'one moves the line in which the other writes',
    'Oil the door\nPaint it\nSweep',
    'Paint it\nSweep\nOil the door',
    'Oil the red door\nPaint it\nSweep',
    'Paint it\nSweep\nOil the red door',
  ],
  [
    'one makes one line of two, and the other writes in the second',
    'Oil it\nPaint it',
    'Oil it Paint it',
    'Oil it\nPaint it red',
    'Oil it Paint it red',
  ],
  [
    'one writes another line in place of that in which the other writes',
    'Milk\nx',
    'Bread\nx',
    'Milk 2 l\nx',
    'Bread\nMilk 2 l\nx',
  ],
  [
    'one deletes a line and changes the next',
    'milk\nbread\nx',
    'milk 2 l\nbread\nx',
    'dark bread\nx',
    'milk 2 l\ndark bread\nx',
  ],
] as const)
  test(`texts are joined: ${what}`, () => assert.equal(joinText(before, theirs, mine), expected));

test('three people change one word, and each wording stands in a whole sentence', () => {
  const text = (word: string) => `Oljan byts ${word} vintern. Filtret byts två gånger om året`;
  // Each writer starts from the sentence with "om" and is joined to what the earlier ones left, so
  // the second and third meet a text that they never saw.
  const stored = ['före', 'efter', 'direkt'].reduce(
    (theirs, word) => joinText(text('om'), theirs, text(word)),
    text('om'),
  );
  assert.deepEqual(stored.split('\n').sort(), ['direkt', 'efter', 'före'].map(text));
});

test('a title stays one line, in which both wordings stand', () => {
  assert.equal(joinTitle('Kitchen', 'Kitchen upstairs', 'New kitchen'), 'New kitchen upstairs');
  // Both replace the same word, and the two wordings are set side by side with a blank, where a
  // text would get a second line.
  assert.equal(joinTitle('Roof', 'Barn', 'House'), 'Barn House');
  // Clearing a title does not take away what the other has written in it meanwhile; the next case
  // shows that it does empty an unchanged one.
  assert.equal(joinTitle('Roof', 'Barn roof', ''), 'Barn roof');
  assert.equal(joinTitle('Roof', 'Roof', ''), '');
});

test('a text of 5,000 lines is joined like any other', () => {
  const text = (begin = '', end = '') =>
    Array.from({ length: 5000 }, (_, place) => {
      const line = `Task ${place} is to rinse filter ${place} of the heat pump once a year`;
      return place % 50 ? line : `${begin}${line}${end}`;
    }).join('\n');
  // Every fiftieth line, 100 in all, is changed by both, at its beginning by one and at its end by
  // the other.
  assert.equal(joinText(text(), text('Bo: '), text('', ' or two')), text('Bo: ', ' or two'));
});

test('of a text that would take for ever to compare both versions stay', () => {
  // Every seventh word is an x, some 42,900 in each text, so the pairs of equal words would run to
  // about 1.8 billion, where `Effort` allows 300,000.
  const endless = (word: string) =>
    Array.from({ length: 300_000 }, (_, place) => (place % 7 ? word : 'x')).join(' ');
  const [theirs, mine] = [endless('b'), endless('c')];
  assert.equal(joinText(endless('a'), theirs, mine), `${theirs}\n${mine}`);
});

/** The same numbers every time. */
function dice(seed: number) {
  let state = seed;
  return (sides: number) => {
    // The sum can be negative or exceed 32 bits; the shift brings it back to 0 up to 2 ** 32 - 1,
    // so that a roll lies between 0 and `sides` - 1.
    state = (Math.imul(state, 1664525) + 1013904223) >>> 0;
    return Math.floor((state / 2 ** 32) * sides);
  };
}

type Task = { id: string; text: string; isDone: boolean };
const span = (text: string) => ({ text, stype: [], tag: 'body' });
const noteOf = (tasks: readonly Task[]) => ({
  richContent: tasks.map(({ id, text, isDone }) => ({
    id,
    value: [{ component: 'text', content: [span(text)] }],
    withCheckBox: true,
    isCheckboxDone: isDone,
  })),
});
/**
 * A joined row may come back in several blocks and spans, so their texts are put together again
 * without a separator: line breaks already stand in the spans.
 */
const tasksOf = ({ richContent }: ReturnType<typeof noteOf>): Task[] =>
  richContent.map(({ id, value, isCheckboxDone }) => ({
    id,
    text: value.flatMap(({ content }) => content.map(({ text }) => text)).join(''),
    isDone: isCheckboxDone,
  }));

test('what one writes in a line that the other makes a row of its own comes into that row', () => {
  const note = (...texts: string[]) =>
    noteOf(texts.map((text, place) => ({ id: `row${place}`, text, isDone: false })));
  // Rows "row1" and "row2" are new in mine, so `joinNote` joins them as parts of "row0" above and
  // divides them again afterwards. That is how "for six" reaches the row with the eggs.
  const joined = joinNote(
    note('Milk\nEggs\nBread'),
    note('Milk\nEggs for six\nBread'),
    note('Milk', 'Eggs', 'Bread'),
    new Effort(),
  );
  assert.equal(joined.content, '\u25A1 Milk\n\u25A1 Eggs for six\n\u25A1 Bread');
});

test('whatever is lost on the way, no word, row or tick of three writers is lost or stands twice', () => {
  for (let round = 1; round <= 400; round++) {
    const roll = dice(round);
    // `words` and `ticked` record what must be found at the end. `arrived` knows each sent list by
    // identity, not by content, so a list must be sent again as the same object.
    const [words, ticked, arrived] = [new Set(['Milk', 'bread']), new Set<string>(), new Set<object>()];
    let stored: Task[] = [{ id: 'text', text: 'Milk\nbread', isDone: false }];
    // `before` is the version that the writer's changes build on, `typed` the one on the screen,
    // and `sent` the one still without an answer. Edits make new arrays, so comparing references
    // is enough to see a change.
    const writers = [1, 2, 3].map(() => ({ before: stored, typed: stored, sent: null as Task[] | null }));
    type Writer = (typeof writers)[0];

    const write = (writer: Writer) => {
      if (roll(8) === 0) {
        const [first, ...others] = writer.typed;
        writer.typed = [...others, first as Task];
        return;
      }
      const place = roll(writer.typed.length);
      const task = writer.typed[place] as Task;
      if (roll(4) === 0) {
        ticked.add(task.id);
        writer.typed = writer.typed.with(place, { ...task, isDone: true });
        return;
      }
      // The set only grows and is shared by the writers, so its size gives a word that nobody has
      // used: the first is "w2".
      const word = `w${words.size}`;
      words.add(word);
      const parts = task.text.split(/(?=\s)/);
      // The word goes in behind some part, never before the first, and one time in three a line
      // break follows. "Milk\nbread" can become "Milk w2\nbread" or "Milk\nbread w2".
      const text = parts
        .toSpliced(1 + roll(parts.length), 0, ` ${word}`, ...(roll(3) ? [] : ['\n']))
        .join('');
      writer.typed =
        roll(4) === 0
          ? writer.typed.toSpliced(place, 0, { id: `with ${word}`, text: word, isDone: false })
          : writer.typed.with(place, { ...task, text });
    };
    /** What was sent is sent again unchanged until there is an answer. */
    const save = (writer: Writer, isLost = () => false) => {
      if (writer.typed !== writer.before) writer.sent ??= writer.typed;
      const { before, sent, typed } = writer;
      // Here the request is lost and the stored note stays as it was. A loss after the join below
      // takes only the answer, so the writer sends again and `arrived` keeps the same words from
      // being joined twice.
      if (isLost()) return;
      if (sent && !arrived.has(sent)) {
        const joined = joinNote(noteOf(before), noteOf(stored), noteOf(sent), new Effort());
        stored = tasksOf(joined as unknown as ReturnType<typeof noteOf>);
        arrived.add(sent);
      }
      if (isLost()) return;
      writer.sent = null;
      // Whoever has typed on since sending keeps that text, and `sent` becomes its base, so that
      // the next save counts only the later edits as changes. Otherwise the writer takes over the
      // stored note.
      if (sent && sent !== typed) writer.before = sent;
      else writer.before = writer.typed = stored;
    };

    for (let step = 0; step < 25; step++) {
      const writer = writers[roll(3)] as Writer;
      if (roll(2) === 0) write(writer);
      else save(writer, () => roll(5) === 0);
    }
    // Nothing is lost now, but two passes are needed: the first may only settle an older `sent`,
    // and the second then brings what was typed after it.
    for (const writer of [...writers, ...writers]) save(writer);

    const found = stored.flatMap(({ text }) => text.split(/\s+/).filter(Boolean));
    // Sorted lists are compared, not sets, so a word that stands twice fails as well as one that
    // is missing.
    assert.deepEqual(found.sort(), [...words].sort(), `round ${round}`);
    const done = stored.flatMap(({ id, isDone }) => (isDone ? id : []));
    assert.deepEqual(done.sort(), [...ticked].sort(), `round ${round}`);
  }
});
