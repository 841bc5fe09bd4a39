import { assistance } from './tutorials/assistance';
import { features } from './tutorials/features';
import { information } from './tutorials/information';
import { introduction } from './tutorials/introduction';
import { screens } from './tutorials/screens';
import type { TutorialRecord } from './types';

/** "How Vorla works", in the order of its list. */
export const howVorlaWorks: TutorialRecord[] = [
  ...introduction,
  ...screens,
  ...features,
  ...assistance,
  ...information,
];
