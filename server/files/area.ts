import { type Area, notBuilt } from '../operations.ts';
import { types } from './objects.ts';

export const files: Area = {
  operations: {
    ...notBuilt(
      'Query.detectBrand',
      'Query.detectModel',
      'Query.detectProductType',
      'Query.recognizeTypePlate',
      'Query.detectTypePlateContent',
      'Query.productPhotos',
      'Mutation.createAndAssociateFile',
      'Mutation.createFile',
      'Mutation.createPDF',
      'Mutation.updateFile',
      'Mutation.deleteFile',
      'Mutation.rotateImage',
    ),
  },
  types,
};
