/*
 * Reads the activity screen by its kinds: news, inbox, actions and tips. Bo, a second member,
 * makes the folder and the notes during the seed, so that they are somebody else's doing for Anna.
 * The test then opens the screen by a link and goes from tab to tab.
 */
import { addMember, makeItem, makePerson } from '../seed';
import { emit, press, see, startSignedIn } from './phone';

test('the news of a home are read by kind, and a to-do that cannot be dismissed stays', async () => {
  const { server } = await startSignedIn({
    seed: async ({ server, anna, home }) => {
      const bo = await makePerson(server, 'Bo');
      await addMember(server, anna, home, bo);
      const query =
        'mutation ($home: ID, $tags: JSON) { createCard(home: $home, title: "Dishwasher", tags: $tags) { id } }';
      const card = (await server.ask(query, { home, tags: [{ title: 'Item' }] }, bo.token)).createCard.id;
      await makeItem(server, bo, { home, card, type: 'note', payload: { title: 'Salt' } });
      await makeItem(server, bo, { home, type: 'note', payload: { title: 'Recipe', source: 'email' } });
    },
  });
  await emit('url', { url: `${server.url}/?tab=Activity&subTab=new` });
  await see('Activities', { role: 'heading' });
  await press('Salt');
  await see('Note, Salt');
  await press('Activities', { role: 'button' });
  await see('Nothing new here!');

  await press(/^Inbox/, { role: 'tab', index: -1 });
  await see('Recipe');

  await press(/^Actions/, { role: 'tab', index: -1 });
  await see('Brand of Dishwasher');
  // With the server down the dismissal cannot be stored, so after the message the to-do must still
  // be there. The same press succeeds once the server is back.
  await server.kill();
  await press('No thanks');
  await press('OK');
  await see('Brand of Dishwasher');
  await server.start();
  await press('No thanks');
  await see("Nice, you have no ToDo's!");

  await press(/^Tips/, { role: 'tab', index: -1 });
  await press('CLEAN THE FILTER');
  await see('Tasks', { role: 'heading' });
});
