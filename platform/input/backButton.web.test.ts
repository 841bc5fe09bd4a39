/** @jest-environment jsdom */
import { listenToBackButton } from './backButton.web';

const press = () => document.body.click();

/** Answers the title of the screen in view once the browser has gone back. */
async function goBack() {
  // Added after the module's own popstate listener, which therefore runs first: the handler has
  // popped its screen before this promise resolves.
  const arrived = new Promise((resolve) => addEventListener('popstate', resolve, { once: true }));
  history.back();
  await arrived;
}

test('somebody goes back through several screens without a press, and no entry is added without one', async () => {
  const screens = ['start'];
  listenToBackButton(() => screens.length > 1 && Boolean(screens.pop()));
  const addEntry = jest.spyOn(history, 'pushState');
  for (const title of ['kitchen', 'note', 'picture']) {
    press();
    screens.push(title);
  }
  // Forgets the three pushes made by the presses. Going back lands on entry 2, then 1; only a
  // handled Back to 0 would push again.
  addEntry.mockClear();

  await goBack();
  expect(screens.at(-1)).toBe('note');
  await goBack();
  expect(screens.at(-1)).toBe('kitchen');
  expect(addEntry).not.toHaveBeenCalled();
});
