/*
 * Adds events to a home's timeline, hides a category with the filter, and opens one event twice
 * from a push message, first to leave an edit unsaved and then to delete it. The environment
 * variable and the mocks prepare the app for push messages before it is started. The final query
 * reads the server, so it shows both what was kept and what was removed.
 */
import { makeFolder, makeItem } from '../seed';
import { eventually, fire, goBack, gone, press, see, startSignedIn, type } from './phone';

const FETCH_TIMELINE = 12;

// Only a build that has a push project listens for messages, and the server wants the id of the phone.
process.env.EXPO_PUBLIC_PUSH_PROJECT_FILE = 'push.json';
// The rest of the module stays real; just the phone's id is fixed.
jest.mock('expo-application', () => ({
  ...jest.requireActual('expo-application'),
  getAndroidId: () => 'phone',
}));

test('events are added, filtered, opened from a push message and deleted', async () => {
  const { server, anna, home } = await startSignedIn();
  await press('Timeline', { role: 'tab' });
  await press('House built', { index: 0 });
  await press('Done');
  await press('Timeline', { role: 'button' });
  await see('Category: House built');
  await see('Filter');

  await press('Add');
  await type('Title', 'New roof');
  await press('Done');
  await press('Timeline', { role: 'button' });
  // Leaving without a date is held back by this message, and Cancel returns to the unfinished
  // event, where the date is then filled in.
  await see('Date is missing');
  await press('Cancel');
  await press(/^Date/);
  await press('Done');
  await fire(await see('Use start and end dates'), 'valueChange', true);
  await see('Add one more date');
  await press(/^Category/);
  await press(/^Renovation/);
  await press('Done');
  await press(/^Tagged/);
  // The tag typed here becomes the event's cardTitle in the query at the end.
  await type('Search or create tag', 'Outer roof', { submit: true });
  await press('View on timeline');
  await see('Category: Renovation');
  await see('Outer roof');

  await press('Filter');
  await press(/^Renovation/, { role: 'checkbox' });
  await press('Done');
  // Unticking Renovation leaves one category out, and New roof, which was put in it, goes from
  // view.
  await see('-1');
  await gone('New roof');

  const card = await makeFolder(server, anna, home, 'Chimney');
  const payload = { eventTitle: 'Sweep', description: 'At noon', startDate: '2099-05-04T12:00:00.000Z' };
  const id = await makeItem(server, anna, { home, card, type: 'timeline', payload });
  // Delivers a tap on a message through the mocked notifications module. The payload is itself a
  // JSON string and carries the home and the event to open.
  const tapMessage = () =>
    jest
      .requireMock('expo-notifications')
      .phone.tap({ payload: JSON.stringify({ type: FETCH_TIMELINE, homeId: home, id }) });
  tapMessage();
  await type('Description', 'Never saved');
  await goBack();
  // The old description is still there after Back, so "Never saved" was dropped.
  await see('At noon');

  tapMessage();
  await press('Delete this event');
  await press('Delete');
  await gone('Sweep');
  const query =
    'query ($home: ID!) { timelines(homeId: $home) { ... on TimelinePion { eventTitle cardTitle } } }';
  // toEqual wants exactly these two events in this order, so Sweep must be gone from the server
  // too.
  await eventually(async () =>
    expect((await server.ask(query, { home }, anna.token)).timelines).toEqual([
      { eventTitle: 'New roof', cardTitle: 'Outer roof' },
      { eventTitle: 'House built', cardTitle: null },
    ]),
  );
});
