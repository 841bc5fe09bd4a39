import type { ReactElement } from 'react';
import type { ImmutablePion } from '@/data/records';
import type { Section } from '@/ui/lists/SectionedList';
import type { CardContent } from './useCardContent';

/** How many items the first drawing of a folder holds. */
const FIRST_ROWS = 3;

type Edges = Record<
  'assets' | 'tasks' | 'infoFooter' | 'tipsTitle' | 'relatedTitle' | 'relatedFooter' | 'suggestions',
  ReactElement | false
>;

/** The sections of a folder, in their order. Headers and footers that are false do not show yet. */
export function getSections(content: CardContent, isWhole: boolean, edges: Edges): Section<ImmutablePion>[] {
  const { actionPions, pendingPions, unreadTips, infoPions, readTips, cardPions } = content;
  const atFirst = (pions: typeof infoPions) => (isWhole ? pions : pions.take(FIRST_ROWS)).toArray();
  return [
    { key: 'assets', data: [], header: edges.assets },
    { key: 'top', data: [...actionPions, ...pendingPions, ...unreadTips] },
    { key: 'tasks', data: [], header: edges.tasks },
    { key: 'information', data: atFirst(infoPions), footer: edges.infoFooter },
    { key: 'tips', data: readTips.toArray(), header: readTips.size > 0 && edges.tipsTitle },
    {
      key: 'related',
      data: edges.relatedFooter ? atFirst(cardPions) : [],
      header: edges.relatedTitle,
      footer: edges.relatedFooter,
    },
    { key: 'suggestions', data: [], footer: edges.suggestions },
  ];
}
