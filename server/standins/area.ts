import type { Area } from '../operations.ts';

export const standins: Area = {
  operations: {},
};
