/*
 * Checks that uploads failing together share one alert, and that an answered alert takes in no
 * further photo.
 */
import { HttpError } from '@/platform/connection/http';
import { showUploadErrorAlert } from './alerts';
import { sharedUploadErrorAlert } from './uploadAlerts';

jest.mock('./alerts', () => ({ showUploadErrorAlert: jest.fn() }));

test('photos that fail together have one alert, whose answer sends each again, and a later one has its own', () => {
  const alerts = jest.mocked(showUploadErrorAlert).mock.calls;
  const [first, refused, late] = [1, 2, 3].map(() => ({ fail: sharedUploadErrorAlert(), again: jest.fn() }));
  first?.fail(new HttpError('offline'), first.again);
  refused?.fail(new HttpError('refused', 400), refused.again);
  expect(alerts).toHaveLength(1);

  alerts[0]?.[1]?.();
  expect([first, refused].map((photo) => photo?.again.mock.calls.length)).toEqual([1, 1]);
  // This photo also began before the first alert and fails within its five seconds, but answering
  // has cleared the offers, so a second alert opens.
  late?.fail(new HttpError('offline'), late.again);
  expect(alerts).toHaveLength(2);
});
