/*
 * Writes a note row by row and compares it with what the server holds. In the second half the
 * server is down when the note is left, so the new text must survive on the phone and reach the
 * server once that is back and the note is left again.
 */
import { makeFolder } from '../seed';
import { emit, eventually, fire, goBack, press, see, startSignedIn, type } from './phone';

/** A row is a field for styled text, which takes what the system says of it. */
async function write(text: string, index: number) {
  const field = await see('Add note', { index });
  const end = text.length;
  await fire(field, 'focus', {});
  await fire(field, 'change', { nativeEvent: { text, selection: { start: end, end } } });
  return field;
}

test('a note is written, left with Back, and goes on where it was left', async () => {
  let card = '';
  const { server, anna } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      card = await makeFolder(server, anna, home, 'Boiler');
    },
  });
  const contents = async () => {
    const query = 'query ($id: ID) { card(id: $id) { pions { ... on NotePion { title content } } } }';
    return (await server.ask(query, { id: card }, anna.token)).card.pions;
  };
  await press('Folders', { role: 'tab' });
  await press('Boiler');
  await press('Add file');
  await press('Note');

  await fire(await type('Title', 'Pressure'), 'blur', {});
  await write('1.5 bar', 0);
  // The keyboard's top and height add up to the height of the test screen: 544 + 300 = 844.
  await emit('keyboardDidShow', {
    endCoordinates: { height: 300, width: 390, screenX: 0, screenY: 544 },
  });
  await press('Task');
  const task = await write('Ask Bo', 1);
  await fire(task, 'submitEditing', {});
  await write('Buy a valve', 2);
  await press('Ask Bo', { role: 'checkbox' });
  await goBack();
  await eventually(async () =>
    expect(await contents()).toEqual([
      { title: 'Pressure', content: '1.5 bar\n\u25A3 Ask Bo\n\u25A1 Buy a valve' },
    ]),
  );

  await press('Note, Pressure');
  await server.kill();
  await write('2 bar', 0);
  await goBack();
  await press('OK');
  await server.start();
  await press('Note, Pressure');
  await see('2 bar');
  await goBack();
  // Only the first row was replaced, so the tasks may follow it.
  await eventually(async () => expect((await contents())[0].content).toMatch(/^2 bar/));
});
