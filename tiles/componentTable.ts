import type { ComponentType } from 'react';
import { PionTypes } from '@/core/constants/pions';
import { SquarePlateTypes } from '@/data/tiles';
import type { SquarePlateProps } from './frame/types';
import { ActionSquarePlate } from './kinds/ActionSquarePlate';
import { ARNoteSquarePlate } from './kinds/ARNoteSquarePlate';
import { BrandSquarePlate } from './kinds/BrandSquarePlate';
import { CardSquarePlate } from './kinds/CardSquarePlate';
import { DocumentSquarePlate } from './kinds/DocumentSquarePlate';
import { FeedSquarePlate } from './kinds/FeedSquarePlate';
import { HomeImageSquarePlate } from './kinds/HomeImageSquarePlate';
import { InboxSquarePlate } from './kinds/InboxSquarePlate';
import { MultiActionSquarePlate } from './kinds/MultiActionSquarePlate';
import { NoteSquarePlate } from './kinds/NoteSquarePlate';
import { PhotoSquarePlate } from './kinds/PhotoSquarePlate';
import { ReceiptSquarePlate } from './kinds/ReceiptSquarePlate';
import { TasksListSquarePlate } from './kinds/TasksListSquarePlate';
import { TimelineSquarePlate } from './kinds/TimelineSquarePlate';
import { TipSquarePlate } from './kinds/TipSquarePlate';
import { TypePlateSquarePlate } from './kinds/TypePlateSquarePlate';
import { URLSquarePlate } from './kinds/URLSquarePlate';
import { YouTubeSquarePlate } from './kinds/YouTubeSquarePlate';

/** The tile of each kind of item, by `getSquarePlatePionType`. An item of any other kind is not drawn. */
export const SquarePlateComponentsByType: Partial<Record<string, ComponentType<SquarePlateProps>>> = {
  [PionTypes.PDF]: DocumentSquarePlate,
  [PionTypes.NOTE]: NoteSquarePlate,
  [PionTypes.PHOTO]: PhotoSquarePlate,
  [PionTypes.RECEIPT]: ReceiptSquarePlate,
  [PionTypes.BRAND]: BrandSquarePlate,
  [PionTypes.TYPE_PLATE]: TypePlateSquarePlate,
  [PionTypes.URL]: URLSquarePlate,
  [PionTypes.YOUTUBE]: YouTubeSquarePlate,
  [PionTypes.ACTION]: ActionSquarePlate,
  [PionTypes.TIP]: TipSquarePlate,
  [PionTypes.TIMELINE]: TimelineSquarePlate,
  [PionTypes.AR_NOTE]: ARNoteSquarePlate,
  [PionTypes.CARD]: CardSquarePlate,
  [SquarePlateTypes.MULTI_ACTION]: MultiActionSquarePlate,
  [SquarePlateTypes.TASKS_LIST]: TasksListSquarePlate,
  [SquarePlateTypes.FEED]: FeedSquarePlate,
  [SquarePlateTypes.INBOX]: InboxSquarePlate,
  [SquarePlateTypes.HOME_IMAGE]: HomeImageSquarePlate,
};
