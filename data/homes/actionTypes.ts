/*
 * Builds the type strings that tell the actions about homes, their images, tags, invitations and
 * feeds apart. `actions.ts` puts these types on what it creates, so a step has to be named here
 * before a creator can use it. The prefix keeps equal names apart: `UPDATE_HOME` is both a request
 * and a step of `HOMES_CACHE`, under different paths. Feeds and the announced invitation have a
 * prefix of their own.
 */
import { steps, stepsFromBase } from '@/core/actions/slices';

const SLICE = 'vorla/homes';
/** Requests that change homes. */
const OPERATION = `${SLICE}/HOMES`;
const FEEDS = 'vorla/feeds';

export const HOMES = steps(`${SLICE}/HOMES`, 'FETCH', 'SUCCESS', 'ERROR', 'REORDER');
/** The outcome of `HOMES.REORDER`. */
export const REORDER_HOMES = steps(`${SLICE}/REORDER_HOMES`, 'SUCCESS', 'ERROR');
export const HOME = steps(`${SLICE}/HOME`, 'FETCH', 'SUCCESS', 'ERROR', 'SET', 'SET_COUNTRY', 'RESET');
export const HOME_OPTIONS = steps(`${SLICE}/HOME_OPTIONS`, 'FETCH', 'SUCCESS', 'ERROR');
export const HOME_IMAGES = steps(`${SLICE}/HOME_IMAGES`, 'REORDER');
/** The outcome of `HOME_IMAGES.REORDER`. */
export const REORDER_HOME_IMAGES = steps(`${SLICE}/REORDER_HOME_IMAGES`, 'SUCCESS', 'ERROR');

/** Changes of what is stored, without a request. */
export const HOMES_CACHE = steps(
  `${SLICE}/CACHE`,
  'ADD_HOME',
  'DELETE_HOME',
  'UPDATE_HOME',
  'UPDATE_HOME_TAG',
  'UPDATE_HOME_TAGS',
  'ADD_HOME_INVITE',
  'REMOVE_HOME_INVITE',
  'UPDATE_USER_IMAGE_IN_USERS',
);

/**
 * `FETCH` is not among the steps given here, yet `actions.ts` reads `CREATE_HOME.FETCH` and its
 * like, so `stepsFromBase` has to supply it. With `steps` in its place, `FETCH` would have to be
 * listed.
 */
const resettable = (name: string) => stepsFromBase(`${OPERATION}/${name}`, 'SUCCESS', 'ERROR', 'RESET');

export const CREATE_HOME = resettable('CREATE_HOME');
export const UPDATE_HOME = resettable('UPDATE_HOME');
export const UPDATE_HOME_IMAGE = resettable('UPDATE_HOME_IMAGE');
export const SHARE_HOME = resettable('SHARE_HOME');
export const DELETE_HOME = resettable('DELETE_HOME');
export const LEAVE_HOME = resettable('LEAVE_HOME');
export const CREATE_SHORTCUT = resettable('CREATE_SHORTCUT');
export const DELETE_SHORTCUT = resettable('DELETE_SHORTCUT');
export const UPDATE_HOME_TAGS = resettable('UPDATE_HOME_TAGS');
export const UPDATE_HOME_PROPERTIES = resettable('UPDATE_HOME_PROPERTIES');

export const PENDING_HOME_INVITES = stepsFromBase(`${OPERATION}/PENDING_HOME_INVITES`, 'SUCCESS', 'ERROR');
export const DISMISS_PENDING_HOME_INVITE = stepsFromBase(
  `${OPERATION}/DISMISS_PENDING_HOME_INVITE`,
  'SUCCESS',
  'ERROR',
);
/**
 * Besides the outcome there are three steps for a file in transit: `UPLOAD` shows it under its
 * path, `UPDATE_FILE_ID` gives it a new file in place of that id, and `REMOVE_FILE` takes it away
 * again.
 */
export const ADD_HOME_IMAGE = stepsFromBase(
  `${OPERATION}/ADD_HOME_IMAGE`,
  'SUCCESS',
  'ERROR',
  'UPLOAD',
  'UPDATE_FILE_ID',
  'REMOVE_FILE',
);
export const DELETE_HOME_IMAGE = stepsFromBase(`${OPERATION}/DELETE_HOME_IMAGE`, 'SUCCESS', 'ERROR');

export const HOME_FEEDS = steps(`${FEEDS}/HOME_FEEDS`, 'FETCH', 'SUCCESS', 'ERROR');
/** An invitation that a push message announced, held until the person has answered it. */
export const HOME_INVITE = steps(`${FEEDS}/HOME_INVITE`, 'ADD', 'REMOVE', 'CHECK');

/** The caption of a file that is uploaded to become a home's cover image. */
export const IS_UPDATED_IMAGE = 'is_updated_image';
