import type { Area } from '../operations.ts';
import { activityOperations, activityTypes } from './activity.ts';
import { deviceOperations } from './devices.ts';
import { eventOperations, eventTypes } from './events.ts';
import { favouriteOperations } from './favourites.ts';
import { providerOf } from './parts/provider.ts';
import { deliverPush } from './push.ts';
import { suggestedActionOperations } from './suggestedActions.ts';

export const start: Area = {
  operations: {
    ...activityOperations,
    ...favouriteOperations,
    ...suggestedActionOperations,
    ...eventOperations,
    ...deviceOperations,
  },
  types: { ...activityTypes, ...eventTypes },
  jobs: { deliverPush },
  // A key file that cannot be read is told at the start, not with the first message.
  start: ({ settings }) => void providerOf(settings),
};
