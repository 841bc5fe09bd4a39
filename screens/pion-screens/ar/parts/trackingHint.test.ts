/*
 * Pins the order in which trackingHint weighs a status: an obstacle in tracking first, then light,
 * then mapping, then the plain invitation.
 */
import type { ARStatus } from '@/pions/kinds/arNote/ARNote';
import { trackingHint } from './trackingHint';

const GOOD: ARStatus = { tracking: 'Normal', light: 'Normal', mapping: 'Mapped' };

test.each<[string, Partial<ARStatus>, RegExp, boolean]>([
  ['nothing is known yet', { tracking: '', light: '', mapping: '' }, /^Improve/, false],
  ['it is lost in the dark', { tracking: 'Relocalizing', light: 'Dark' }, /^Relocalization/, true],
  ['it is dark', { light: 'Dark', mapping: 'Limited' }, /^Improve/, false],
  ['it knows little of the room', { mapping: 'Not Available' }, /^Mapping is limited/, false],
  ['all is well', {}, /^Move close/, false],
])('when %s', (_, status, text, isObstacle) => {
  // A row names only what differs from GOOD; the dark relocalizing row shows tracking outranking
  // light.
  expect(trackingHint({ ...GOOD, ...status })).toEqual({ text: expect.stringMatching(text), isObstacle });
});
