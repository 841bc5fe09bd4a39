import { CAPTURE_ACTIONS } from '@/core/constants/lists';
import { type PionType, PionTypes } from '@/core/constants/pions';

const KINDS: Partial<Record<string, PionType>> = {
  [CAPTURE_ACTIONS.addPhoto]: PionTypes.PHOTO,
  [CAPTURE_ACTIONS.receipt]: PionTypes.RECEIPT,
  [CAPTURE_ACTIONS.sourceReceipt]: PionTypes.RECEIPT,
  [CAPTURE_ACTIONS.typePlate]: PionTypes.TYPE_PLATE,
  [CAPTURE_ACTIONS.addAR]: PionTypes.AR_NOTE,
  [CAPTURE_ACTIONS.addNote]: PionTypes.NOTE,
  [CAPTURE_ACTIONS.recordVideo]: PionTypes.YOUTUBE,
  [CAPTURE_ACTIONS.addVideo]: PionTypes.YOUTUBE,
};

/** The kind of item that an action of a link or a tile makes. Any other action makes a document. */
export const getPionTypeFromCaptureAction = (action: string): PionType => KINDS[action] ?? PionTypes.PDF;
