/*
 * Makes a task list while the server is down, gives it tasks, a colour and an icon, and expects
 * the whole of it on the server once both server and app have started again. The second half
 * clears the completed task and checks the count on the screen and the stored list.
 */
import { makeTask, readTaskLists } from '../seed';
import { eventually, fire, goBack, gone, press, restartApp, see, startSignedIn, type } from './phone';

test('a list is made, filled and dressed without the server, and arrives after a restart', async () => {
  const { server, anna } = await startSignedIn({
    seed: ({ server, anna, home }) =>
      makeTask(server, anna, home, { title: 'Oil the deck', due_date: '2020-05-04' }),
  });
  await press('Tasks', { role: 'tab' });
  // The seeded task was due in 2020, so it counts as overdue whenever the test runs.
  await press('Overdue, 1');
  await see('Oil the deck', { role: 'checkbox' });
  await goBack();

  // From here until the server starts again, what is done can live on the phone alone.
  await server.kill();
  await press('Create new list');
  await type('Name your list', 'Cellar');
  await press('Done');
  await press('Add new task');
  // Submitting Fuses leaves a title field ready for the next task, so Torch is typed without
  // pressing "Add new task" again. The blur then ends the entry.
  await fire(await type('Title', 'Fuses', { submit: true }), 'blur');
  await fire(await type('Title', 'Torch'), 'blur');
  await press('Fuses', { role: 'checkbox' });

  await press('Menu');
  await press(/^Colour/);
  await press('Colour 6');
  // A new list may have drawn this very colour.
  await press(/^(Done|Cancel)$/);
  await press('Menu');
  await press(/^Icon/);
  // The Swedish word for a flashlight has to find an icon whose label is English.
  await type('Search', 'ficklampa');
  await press('flashlight');
  await press('Done');

  // The server comes up before the app, so the restarted app has something to send its kept
  // changes to.
  await server.start();
  await restartApp();
  await see('Cellar', { role: 'heading' });
  await eventually(async () =>
    expect(await readTaskLists(server, anna)).toMatchObject([
      { title: 'Cellar', color: '#02774E', icon: '🔦', tasks: expect.arrayContaining(['✓ Fuses', 'Torch']) },
    ]),
  );

  await press('Menu');
  await press(/^Remove completed/);
  await press('Confirm');
  await gone('Fuses');
  await goBack();
  // Fuses was the ticked task, so removing the completed ones leaves Torch and a count of 1.
  await see('Cellar, 1');
  await eventually(async () =>
    expect(await readTaskLists(server, anna)).toMatchObject([{ tasks: ['Torch'] }]),
  );
});
