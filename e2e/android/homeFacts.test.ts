/*
 * Fills in the facts of a home one field after another and checks at the end how the server holds
 * some of them. Typed fields are saved by leaving them, so most are followed by a blur, while
 * chosen ones are pressed. Some rows appear only through an earlier answer, which fixes the order
 * of the steps.
 */
import { eventually, fire, press, see, startSignedIn, type } from './phone';

test('the facts of a home are typed, turned to and chosen, and its address for mail becomes a contact', async () => {
  const query = (selection: string) => `query ($id: ID) { home(id: $id) { ${selection} } }`;
  const { server, anna, home } = await startSignedIn({
    settings: { MAIL_IN_PORT: '19957' },
    // The country and kind of home are set before the app opens, since the choices below, such as
    // Nordea, are Swedish ones.
    seed: ({ server, anna, home }) =>
      server.ask(
        'mutation ($id: ID) { updateHome(id: $id, countryISO: "SWE", basicInfo: { homeType: "house" }) { id } }',
        { id: home },
        anna.token,
      ),
  });
  await press('Account');
  await press('Home settings');

  await press('Birch Road 12', { role: 'button' });
  await fire(await type('Name of home', 'The Birches'), 'blur');
  // A decimal comma is typed, and the total below must read it as 120.5.
  await fire(await type('Living area', '120,5'), 'blur');
  await see('Total area: 120.5 m2');
  await press(/^Floors/);
  await press('Done');
  await press(/^Year of construction/);
  await press('Done');
  await press(/^Main fuse size/);
  await press('20 A');
  await press(/^Electricity company/);
  await press('Vattenfall');
  await press(/^Heating system/);
  await press(/^Boiler/);
  await see(/^Boiler type/);
  await press(/^Society name/);
  await fire(await type('Society name', 'Birch Road'), 'blur');
  await see('Society website');
  await press(/^Water hardness/);
  await fire(await type('Water hardness', '7'), 'blur');
  await press(/^Insurance company/);
  await type('Search or enter', 'My uncle', { submit: true });
  await see(/^Insurance package/);
  await press(/^Mortgage provider/);
  await press('Nordea');
  // The digits fill up from the right with two decimals: 325 is stored as 3.25, as checked below.
  await fire(await type('Interest rate', '325'), 'blur');
  await fire(await type('Purchase price', '1250'), 'blur');
  await press('Currency SEK');
  // Changes the unit alone: the 1250 typed before must stay and be stored as euros.
  await press('EUR', { index: 0 });
  await press(/^Home language/);
  await see('This value cannot be changed');
  await press('OK');

  await press('Copy e-mail');
  // The contacts module is a mock, so the permission has to be granted by hand before the button
  // is pressed.
  const contacts = jest.requireMock('expo-contacts');
  contacts.getPermissionsAsync.mockResolvedValue({ granted: true });
  await press('Save to Contacts');
  await see('CONTACT STORED AS');

  await eventually(async () => {
    const facts =
      'title mortgage { mortgageCompany interestRate } valuation { purchasePrice { value unit } }';
    const stored = await server.ask(query(facts), { id: home }, anna.token);
    expect(stored.home).toEqual({
      title: 'The Birches',
      mortgage: { mortgageCompany: 'mortgageSwedenNordea', interestRate: 3.25 },
      valuation: [{ purchasePrice: { value: '1250', unit: 'EUR' } }],
    });
  });
});
