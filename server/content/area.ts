import { type Area, notBuilt } from '../operations.ts';

export const content: Area = {
  operations: {
    ...notBuilt('Query.howVorlaWorks'),
  },
};
