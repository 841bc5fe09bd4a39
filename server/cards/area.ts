import { createShareLink } from '../accounts/shareLinks.ts';
import { createdBefore } from '../createdBefore.ts';
import { refuse, required } from '../errors.ts';
import type { Area } from '../operations.ts';
import { MOST_AT_ONCE } from '../pions/atOnce.ts';
import { cardByTitle } from './cards.ts';
import { types } from './objects.ts';
import { type CardChanges, createCard, noteVisit, updateCard } from './parts/changes.ts';
import { deleteCard, moveCards } from './parts/leaving.ts';
import { pageOfCards } from './parts/page.ts';
import { sharedFolderRoutes } from './parts/sharedPage.ts';
import { dismissTodo, tilesOf } from './tiles.ts';

type Id = string | null | undefined;

export const cards: Area = {
  operations: {
    'Query.cards': { access: { home: 'homeId' }, resolve: pageOfCards },

    'Query.card': {
      access: { card: 'id' },
      resolve: ({ id }: { id: Id }, context) => context.db.row('cards', id),
    },

    'Query.cardExists': {
      access: { home: 'homeId' },
      resolve: ({ homeId, title }: { homeId: Id; title?: string | null }, context) =>
        cardByTitle(context, required(homeId, 'homeId'), title) !== undefined,
    },

    'Mutation.createCard': {
      access: { home: 'home', checked: 'tags' }, // by `readTags`
      resolve({ home, ...card }: { home: Id } & CardChanges, context) {
        const first = createdBefore(context, 'cards');
        if (first) return Object.assign(first, { made: true });
        return createCard(context, required(home, 'home'), card);
      },
    },

    'Mutation.createCards': {
      access: { home: 'home' },
      resolve({ home, cards: wanted }: { home: Id; cards?: (CardChanges | null)[] | null }, context) {
        if (wanted && wanted.length > MOST_AT_ONCE) throw refuse(400, 'tooComplex');
        return (wanted ?? []).map((card) => createCard(context, required(home, 'home'), card ?? {}));
      },
    },

    'Mutation.updateCard': {
      // `readTags` takes no folder of another home, unless the device knew it as a tag: it may have moved since.
      access: { card: 'id', file: 'image', checked: ['tags', 'knownTags'] },
      resolve: ({ id, ...changes }: { id: Id } & CardChanges, context) =>
        updateCard(context, context.db.row('cards', id), changes),
    },

    'Mutation.deleteCard': {
      access: { card: 'id' },
      resolve({ id }: { id: Id }, context) {
        const card = context.db.row('cards', id);
        deleteCard(context, card);
        return context.db.find('homes', card.home_id);
      },
    },

    'Mutation.moveCardsToHome': {
      access: { home: 'home', card: 'ids' },
      resolve({ home, ids }: { home: Id; ids?: Id[] | null }, context) {
        if (ids && ids.length > MOST_AT_ONCE) throw refuse(400, 'tooManyAtOnce');
        const read = () => [...new Set(ids)].map((id) => context.db.row('cards', id));
        moveCards(context, read(), required(home, 'home'));
        return read();
      },
    },

    'Mutation.cardView': {
      access: { card: 'id' },
      resolve({ id }: { id: Id }, context) {
        noteVisit(context, context.db.row('cards', id));
        return true;
      },
    },

    'Mutation.createTemporaryCardAccess': {
      access: { card: 'cardId', pion: 'entries.pions.ids?' },
      resolve(
        { cardId, entries }: { cardId: Id; entries?: { pions?: { all?: unknown; ids?: unknown } } },
        context,
      ) {
        const { all, ids } = required(entries?.pions, 'entries');
        const chosen = [ids].flat().filter((id) => typeof id === 'string');
        return createShareLink(context, {
          cardId: context.db.row('cards', cardId).id,
          pions: all === true ? null : chosen,
        });
      },
    },

    'Query.cardActionPions': {
      access: { card: 'card' },
      resolve: ({ card }: { card: Id }, context) => tilesOf(context, card, 'action'),
    },

    'Query.cardTipPions': {
      access: { card: 'card' },
      resolve: ({ card }: { card: Id }, context) => tilesOf(context, card, 'tip'),
    },

    'Query.sendDismissActionPionPushNotification': {
      access: { card: 'cardId' },
      resolve({ cardId, actionPionType }: { cardId: Id; actionPionType?: string | null }, context) {
        const card = context.db.row('cards', cardId);
        context.db.transaction(() => dismissTodo(context, card, required(actionPionType, 'actionPionType')));
        return true;
      },
    },
  },
  types,
  rowTypes: { cards: () => 'Card' },
  routes: sharedFolderRoutes,
};
