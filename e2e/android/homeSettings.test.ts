/*
 * Runs two stories in the settings of a home. The first changes the home on the screen, then asks
 * the server with Anna's token what it stored; the second sends links into the app while the
 * settings are open. Deleting comes last, since the steps before it need the home.
 */
import { emit, eventually, fire, goBack, gone, HOME, press, see, startSignedIn, type } from './phone';

test('a home gets a picture, a type, an address and a guest, and is deleted', async () => {
  const { server, anna, home } = await startSignedIn();
  const query = `query ($id: ID!) { home(id: $id) {
    title municipality image { id } images { ... on ImageFile { id } } basicInfo { homeType }
  } pendingShareHomeInvites { email } }`;
  const stored = () => server.ask(query, { id: home }, anna.token);

  await press('Home settings');
  await press('Add a picture');
  await press('Take picture');
  await see('Change the picture');
  await press(/^Type of home/);
  await press('Apartment');
  await type('Municipality', 'Leeds');
  // `type` leaves the focus in the field, so leaving it is fired separately.
  await fire(await see('Municipality'), 'blur');

  await press('Images');
  await see('1/2');
  await goBack();
  await gone('1/2');

  await press('Invite');
  await press('Continue');
  await type('Email', 'bo@example.com');
  await press('Send invitation');
  await press(/^Stop invitation/);
  // Cancel takes the last press back, so the invitation must still be pending in the answer below.
  await press('Cancel');
  await eventually(async () =>
    expect(await stored()).toEqual({
      home: {
        title: HOME,
        municipality: 'Leeds',
        image: { id: expect.any(String) },
        images: [],
        basicInfo: { homeType: 'apartment' },
      },
      pendingShareHomeInvites: [{ email: 'bo@example.com' }],
    }),
  );

  await press('Delete home');
  await type('Delete Home', HOME);
  // The field and the button share one name, so the role picks the button. Case counts in names:
  // `Delete home` above is another control.
  await press('Delete Home', { role: 'button' });
  await eventually(async () =>
    expect((await server.ask('{ homes { id } }', {}, anna.token)).homes).toEqual([]),
  );
});

test('a link leads away from the open settings, or begins them anew', async () => {
  await startSignedIn();
  await press('Home settings');
  await see('Users with access');
  await emit('url', { url: 'vorla://open?shareHome' });
  await press('Continue');
  await press('Cancel');
  await emit('url', { url: 'vorla://open?tab=Activity' });
  await gone('Users with access');
});
