import { type RefObject, useRef } from 'react';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import type { ScreenNavigation } from '@/core/navigation/types';
import { dispatch } from '@/core/store/storeRef';
import { selectorBar } from '@/data/pions/actions';
import type { Card } from '@/data/records';
import type { CardHeaderHandle } from '../../header/CardHeader';
import type { PionListHandle } from '../../pions/PionList';
import { renameFolder } from './renameFolder';

type Options = {
  title: string;
  navigation: Pick<ScreenNavigation, 'isFocused'>;
  header: RefObject<CardHeaderHandle | null>;
  list: RefObject<PionListHandle | null>;
  showLargeTitle: () => void;
};

/** The title while it is typed, and how it is changed. */
export function useTitle({ title, navigation, header, list, showLargeTitle }: Options) {
  const typed = useRef('');
  const isSent = useRef(false);

  const editRefused = (refusedTitle: string) => {
    const isInView = navigation.isFocused();
    if (isInView) header.current?.startEditing(refusedTitle);
    return isInView;
  };

  return {
    /** The field holds this, and it is not saved yet. */
    setTypedTitle: (text: string) => {
      typed.current = text;
    },
    /** What was typed is on its way to the server, which may still refuse it. */
    titleSent: () => {
      typed.current = '';
      isSent.current = true;
    },
    /** Somebody has typed the folder's title here, be it the one that it had at first. */
    isTitled: () => Boolean(typed.current || (isSent.current && title)),
    rename: (card: Pick<Card, 'id' | 'title' | 'home'>, newTitle: string) =>
      void renameFolder({ card, title: newTitle, editTitle: editRefused }),
    editTitle: () => {
      void Analytics.logEvent(EVENTS.CARD_SCREEN, { action: ACTIONS.UPDATE_TITLE });
      showLargeTitle();
      dispatch(selectorBar.hide());
      list.current?.scrollToTop();
      header.current?.startEditing();
    },
  };
}
