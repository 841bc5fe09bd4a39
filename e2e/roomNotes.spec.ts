/*
 * Takes one room with three notes through renaming and deletion in the browser, with the server's
 * own list as the measure after each step. The server is killed halfway to show that a failed
 * deletion changes nothing and a failed edit stays in the field. The steps build on one another,
 * so the captions left by one are the start of the next.
 */
import { expect, test } from './fixtures';
import { makePhoto } from './sampleFiles';
import { makeFolder, makeHome, makePerson, makeRoom } from './seed';
import { answerAlert, button, chooseForPicture, heading, inView, signIn } from './steps';

const NOTES = `query ($id: ID) { pion(id: $id) {
  ... on ARNotePion { scene { notes { caption image { url } } } }
} }`;

type Note = { caption: string | null; image: { url: string } };

test('the notes of a room are read, rewritten and deleted, also while the server is away', async ({
  page,
  server,
}) => {
  const anna = await makePerson(server, 'Anna');
  const home = await makeHome(server, anna, 'Birch Road 12');
  const card = await makeFolder(server, anna, home, 'Cellar');
  const id = await makeRoom(server, anna, { home, card }, [
    { caption: 'Valve', description: 'To the right', picture: await makePhoto('red') },
    { caption: 'Meter', picture: await makePhoto('green') },
    { caption: 'Drain', picture: await makePhoto('blue') },
  ]);
  const stored = async (): Promise<Note[]> => (await server.ask(NOTES, { id }, anna.token)).pion.scene.notes;
  const captions = async () => (await stored()).map(({ caption }) => caption);
  // Remembered while the note exists, as its picture's address can't be asked for after the
  // deletion.
  const [valve] = await stored();

  await signIn(page, anna);
  await page.goto(`/?cardId=${card}`);
  await button(page, 'Show more').click();
  await button(page, 'Meter').click();
  const caption = inView(page, page.getByRole('textbox', { name: 'Add caption', exact: true }));
  await expect(caption).toHaveValue('Meter');
  await caption.fill('Water meter');
  await button(page, 'Done').click();
  await expect.poll(captions).toEqual(['Valve', 'Water meter', 'Drain']);

  await server.kill();
  await chooseForPicture(page, 'Delete');
  await answerAlert(page, 'The home server cannot be reached');
  // The failed deletion leaves the note open with its last saved caption.
  await expect(caption).toHaveValue('Water meter');
  await caption.fill('Meter in the corner');
  await button(page, 'Done').click();
  await answerAlert(page, 'Not saved');
  await server.start();
  await expect(caption).toHaveValue('Meter in the corner');
  // Leaving the note saves the caption that could not be stored before.
  await button(page, 'Back').click();
  await expect.poll(captions).toEqual(['Valve', 'Meter in the corner', 'Drain']);

  await button(page, 'Valve').click();
  await expect(caption).toHaveValue('Valve');
  await chooseForPicture(page, 'Delete');
  // With the first note gone, the next one moves up into view.
  await expect(caption).toHaveValue('Meter in the corner');
  await expect.poll(captions).toEqual(['Meter in the corner', 'Drain']);
  // The picture's file has to go along with its note.
  await expect.poll(async () => (await page.request.get(valve?.image.url ?? '')).status()).toBe(404);
  await chooseForPicture(page, 'Delete');
  await expect(caption).toHaveValue('Drain');
  await chooseForPicture(page, 'Delete');
  await expect(heading(page, 'Cellar')).toBeVisible();
  await expect(button(page, 'AR markers')).toHaveCount(0);
  // Deleting the last note removes the room's item itself, so even the query for it fails.
  await expect(captions()).rejects.toThrow('no longer exists');
});
