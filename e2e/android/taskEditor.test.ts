/*
 * Edits a seeded task in the editor, leaves a second one with Back, writes a third, and compares
 * the result on the server. The seed supplies the folder to tag with and the list to move to,
 * whose id is kept for the final check.
 */
import { makeFolder, makeTaskList, readTasks } from '../seed';
import { eventually, goBack, gone, press, see, startSignedIn, type } from './phone';

test('a task is edited, tagged and moved, another is written in the editor, and Back saves nothing', async () => {
  let summer = '';
  const { server, anna, home } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      await makeFolder(server, anna, home, 'Veranda');
      await makeTaskList(server, anna, home, { title: 'Spring', tasks: ['Paint', 'Sweep'] });
      summer = await makeTaskList(server, anna, home, { title: 'Summer' });
    },
  });
  await press('Folders', { role: 'tab' });
  await see('Veranda');
  await press('Tasks', { role: 'tab' });
  await press(/^Spring/);

  await press('Open Paint');
  await type('Description', 'All of the ver');
  // Picking the suggested folder replaces the half-typed "ver" with "Veranda " and also tags the
  // task, which is why the description ends in a space and the cards include Veranda.
  await press('Veranda');
  await press(/^Due date/);
  await press('Done');
  await press(/^Reminder/);
  await press('No reminder');
  await press(/^Tagged/);
  await type('Search or create tag', 'Brushes');
  await press('Create');
  await goBack();
  await press(/^List/);
  await press('Summer', { role: 'radio' });
  // The role tells this button, which leaves the editor and keeps the changes, from the tab of the
  // same name. Paint then disappears from Spring because it now belongs to Summer.
  await press('Tasks', { role: 'button' });
  await gone('Open Paint');

  await press('Open Sweep');
  await type('Description', 'Never mind');
  // Back drops the typed description, so Sweep is expected to have null below.
  await goBack();

  await press('Add new task');
  await press('Open Write new task');
  await type('Title', 'Rake');
  await press('Tasks', { role: 'button' });
  await see('Open Rake');

  // An array given to toMatchObject must agree in length and order, so a stray fourth task would
  // fail here, while fields that are not named are ignored.
  await eventually(async () =>
    expect(await readTasks(server, anna, home)).toMatchObject([
      {
        title: 'Paint',
        description: 'All of the Veranda ',
        cards: ['Veranda', 'Brushes'],
        dueDate: expect.any(String),
        tasksList: summer,
      },
      { title: 'Rake' },
      { title: 'Sweep', description: null },
    ]),
  );
});
