/*
 * Joins the four groups of account epics into one, so that every action dispatched reaches all of
 * them.
 */
import { combineEpics } from 'redux-observable';
import type { AppEpic } from '@/core/store/types';
import { feedEpics } from './parts/feedEpics';
import { sessionEpics } from './parts/sessionEpics';
import { signUpEpics } from './parts/signUpEpics';
import { userEpics } from './parts/userEpics';

export const accountEpics: AppEpic = combineEpics(signUpEpics, sessionEpics, userEpics, feedEpics);
