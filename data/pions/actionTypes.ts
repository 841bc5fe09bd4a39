import { steps, stepsFromBase } from '@/core/actions/slices';

const SLICE = 'vorla/pions';
const PIONS = `${SLICE}/PIONS`;

const request = (name: string) => stepsFromBase(`${PIONS}/${name}`, 'SUCCESS', 'ERROR', 'RESET');

export const PionsActionTypes = {
  PION: steps(`${SLICE}/PION`, 'FETCH', 'SUCCESS', 'ERROR', 'RESET'),
  ACTION_PIONS: steps(`${SLICE}/ACTION_PIONS`, 'FETCH', 'SUCCESS', 'DELETE', 'ERROR', 'RESET'),
  TIP_PIONS: steps(`${SLICE}/TIP_PIONS`, 'FETCH', 'SUCCESS', 'DELETE', 'ERROR', 'UPDATE_VIEW_STATUS'),

  CREATE_PION: request('CREATE_PION'),
  /** Nothing sends these: a pion changes its place in its folder through the cards family of the same name. */
  MOVE_PION: request('MOVE_PION'),
  CREATE_CARD_TASK: request('CREATE_CARD_TASK'),
  DELETE_CARD_TASK: request('DELETE_CARD_TASK'),
  UPDATE_PION: request('UPDATE_PION'),
  DELETE_PION: request('DELETE_PION'),
  DELETE_SYSTEM_PIONS: `${PIONS}/DELETE_SYSTEM_PIONS`,
  CONVERT_PION: steps(`${PIONS}/CONVERT_PION`, 'FETCH', 'SUCCESS', 'ERROR', 'RESET_VIEW_STATUS'),
  IMAGE_ROTATION: steps(`${PIONS}/IMAGE_ROTATION`, 'FETCH', 'SUCCESS', 'ERROR'),

  FIND_AND_CREATE_PDF_PION: request('FIND_AND_CREATE_PDF_PION'),
  RECOGNIZE_TYPE_PLATE: request('RECOGNIZE_TYPE_PLATE'),
  DETECT_BRAND: request('DETECT_BRAND'),
  DETECT_MODEL: request('DETECT_MODEL'),
  DETECT_PRODUCT_TYPE: request('DETECT_PRODUCT_TYPE'),
  DETECT_TYPE_PLATE_CONTENT: stepsFromBase(`${PIONS}/DETECT_TYPE_PLATE_CONTENT`, 'SUCCESS', 'ERROR'),

  SELECTOR_BAR: steps(`${PIONS}/SELECTOR_BAR`, 'SHOW', 'HIDE'),
  EDITING_TITLE: steps(`${PIONS}/EDITING_TITLE`, 'START', 'FINISH'),
  FOLD_ROW: `${PIONS}/FOLD_ROW`,

  // Names of families: what reaches the reducer is "PIONS/TOGGLE_EXPANDED/REQUEST" and so on.
  TOGGLE_ACTION_PION: `${SLICE}/TOGGLE_ACTION_PION`,
  TOGGLE_EXPANDED: 'TOGGLE_EXPANDED',
  TOGGLE_JUST_CREATED: 'TOGGLE_JUST_CREATED',
};

/** Of a product's photo, while the server still looks for it. */
export const STATUS = { PENDING: 'pending' } as const;

/** Stored for a picture in which nothing was found; without an entry there was no answer yet. */
export const NOT_RECOGNIZED = 'NOT_RECOGNIZED';
