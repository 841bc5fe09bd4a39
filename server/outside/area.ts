import type { Area } from '../operations.ts';

export const outside: Area = {
  operations: {},
};
