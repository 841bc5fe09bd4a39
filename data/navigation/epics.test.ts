/*
 * Sends two `NAVIGATION_INIT` reports and checks that the first alone is logged, while the stored
 * route moves on with both.
 */
import { Analytics } from '@/core/analytics/analytics';
import { appFirstInitTime } from '@/core/session/selectors';
import { startEpics } from '@/tools/jest/epics';
import { NAVIGATION_INIT } from './actionTypes';
import { logAppInit } from './epics';
import { isCurrentScreen } from './selectors';

const begin = (name: string, params?: object) => ({
  type: NAVIGATION_INIT,
  payload: { index: 0, routes: [{ name, params }] },
});

test('only the first screen is logged, while the slice follows every report', () => {
  const logged = jest.spyOn(Analytics, 'logEvent').mockResolvedValue();
  const app = startEpics(logAppInit);
  expect(isCurrentScreen(app.state(), 'Card')).toBe(false);
  app.dispatch(begin('Intro'));
  app.dispatch(begin('Card', { id: 7 }));
  // On `Intro` the person's details are left out, so the event holds the screen alone.
  expect(logged.mock.calls).toEqual([['app_init', { initialScreen: 'Intro' }]]);
  expect(appFirstInitTime(app.state())).toBeGreaterThan(0);
  // The route has id 7, so asking for 8 fails although the name fits.
  expect([7, 8].map((id) => isCurrentScreen(app.state(), 'Card', { id }))).toEqual([true, false]);
});
