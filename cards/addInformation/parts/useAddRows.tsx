/*
 * Builds the lines of the add sheet for one folder, each with its title, its sign, perhaps an
 * inbox badge, and what a press starts. What a line opens goes through `closeThen`, so the sheet
 * is gone first and nothing opens for a folder without an id. Some lines pass a hint before that,
 * and those that bring up the keyboard wait a little longer afterwards. The counts of waiting
 * items decide about the badges and about the inbox line at the end.
 */
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';
import { openDirectCamera } from '@/capture/camera/directCamera';
import { createUrl } from '@/capture/links/createUrl';
import { openDirectDocumentScanner } from '@/capture/scanner/directDocumentScanner';
import { showPlainAlert } from '@/core/alerts/alerts';
import { showAlert } from '@/core/alerts/showAlert';
import { isVorlaApp } from '@/core/config';
import { type PionType, PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toImmutable } from '@/core/immutable';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { getInboxActivityCountersJS } from '@/data/general/activitySelectors';
import type { Pion } from '@/data/records';
import { startNewTask } from '@/data/tasks/startNewTask';
import { openEventEditor } from '@/pions/event/openEventEditor';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Hints, withLimitedHint } from '@/ui/hints/hints';
import { lineSign } from '@/ui/icons/drawings/Drawing';
import { AUTO_FOCUS_DELAY } from '@/ui/tokens';
import { isPionValid } from '../../inbox/InboxListItem';
import type { AddInformationPickerProps } from '../AddInformationPicker';
import { InboxBadge } from '../InboxBadge';
import { KIND_SIGNS } from '../kindSigns';
import type { PionSuggestion } from '../PionSuggestionsList';

type Options = Pick<
  AddInformationPickerProps,
  'card' | 'navigation' | 'openInboxPicker' | 'toggleVideoSource'
> & {
  /** Closes the sheet and then acts. While the folder is being made it does neither, and says so. */
  closeThen: (act: () => void) => void;
};

/**
 * Tasks and the inbox are not kinds of item, so they are built without `row` and bring their own
 * signs and size.
 */
const OTHER_SIGNS = { tasks: lineSign('tasks'), inbox: lineSign('inbox') };
const SMALL_SIGN = { width: 23, height: 23 };

const withHint = withLimitedHint({ id: Hints.INFORMATION_TILES });

/** The inbox's sheet leaves out the rest, and a badge must not lead to an empty one. */
const isListed = (pion: Pion) => isPionValid(toImmutable(pion));

/** Each product belongs in a folder of its own, so a second one is asked about. */
function confirmSecondBrand(cardTitle: string | null | undefined, onConfirm: () => void) {
  // A folder may have no title yet; the question then uses a text that does not mention one.
  const message = cardTitle
    ? t('pion.picker.brandAlreadyExists.text', { cardTitle })
    : t('pion.picker.brandAlreadyExists.textNoCardTitle');
  // Cancelling has no handler. The sheet has not been closed at this point, so the person is back
  // at its lines with nothing started.
  showAlert(t('pion.picker.brandAlreadyExists.title'), message, [
    { text: t('header.cancel'), style: 'cancel' },
    { text: t('pion.picker.brandAlreadyExists.ok'), onPress: onConfirm },
  ]);
}

/** What can be added to a folder, and what each line starts. */
export function useAddRows({ card, navigation, closeThen, openInboxPicker, toggleVideoSource }: Options) {
  // Counts per kind, with items that lack their content sorted out first: two notes and one such
  // photo give 2 for `note` and nothing for `photo`.
  const counters = useSelector((state: RootState) => getInboxActivityCountersJS(state, isListed));
  // Without a card all three are undefined and the lines are built all the same; `closeThen` is
  // what keeps them from acting.
  const [cardId, title, homeId] = [card?.get('id'), card?.get('title'), card?.get('home')];

  // The badge is a touch target of its own within the line: it leads to the waiting items of that
  // one kind, while the rest of the line makes a new item. Its label includes the count, so a
  // screen reader tells it too.
  const inboxBadge = (type: PionType) => {
    const counter = counters[type];
    if (!counter) return undefined;
    return (
      <Touchable
        label={`${t('inboxAddInfoPicker.fetch')}, ${counter}`}
        onPress={() => closeThen(() => openInboxPicker(type))}
        style={styles.badge}
      >
        <InboxBadge counter={counter} />
      </Touchable>
    );
  };
  // The kind alone decides the title, the sign and the badge. A new kind therefore needs an entry
  // in `KIND_SIGNS` and a title under `pion.placeholders`.
  const row = (type: keyof typeof KIND_SIGNS, testID: string, onPress: () => void): PionSuggestion => ({
    title: t(`pion.placeholders.${type}.title`),
    iconName: KIND_SIGNS[type],
    right: inboxBadge(type),
    testID,
    onPress,
  });
  const named = (name: string) => `CardScreen.AddInformationPicker.${name}PionSuggestion`;

  /** For what opens the keyboard at once: the sheet puts it away when it is gone. */
  const closeThenType = (act: () => void) => closeThen(() => setTimeout(act, AUTO_FOCUS_DELAY));
  // The sheet closes only in here, not in `addBrand`, so it stays open beneath the question about
  // a second product.
  const openBrand = () => closeThenType(() => navigation.navigate(RouteNames.BRAND, { cardId, title }));
  const addBrand = () => {
    // A card without a list of items gives undefined here, which counts as having no product.
    const hasBrand = card?.get('pions')?.some((pion) => pion?.get('type') === PionTypes.BRAND);
    if (hasBrand) confirmSecondBrand(title, openBrand);
    else openBrand();
  };
  // Runs only after `closeThen` has found an id on the folder, which is why `cardId` can be cast
  // to a string below.
  const addTask = () => {
    // The new task is given the folder's title along with its id, so an untitled folder gets a
    // notice instead. The sheet is already closed by then.
    if (!title) return showPlainAlert({ title: '', message: t('tasks.addCardTitle') });
    startNewTask({
      tasksList: null,
      home: { id: homeId as string },
      cards: [{ id: cardId as string, title }],
    });
  };

  // Items of a kind that has no line of its own count here too, because the inbox line leads to
  // all kinds.
  const hasInbox = Object.keys(counters).length > 0;
  // The order here is the order on the sheet. A line whose condition does not hold leaves `false`
  // in its place, which the filter at the end removes.
  const suggestions: (PionSuggestion | false | undefined)[] = [
    row(PionTypes.NOTE, named('Note'), () =>
      withHint(() => closeThen(() => navigation.navigate(RouteNames.NOTE, { cardId, title, isNew: true }))),
    ),
    row(PionTypes.PHOTO, 'PhotoPionSuggestion', () =>
      closeThen(() => openDirectCamera({ card, multiple: true })),
    ),
    row(PionTypes.PDF, named('PDF'), () =>
      closeThen(() => openDirectDocumentScanner({ type: PionTypes.PDF, cardId })),
    ),
    row(PionTypes.RECEIPT, named('Receipt'), () =>
      closeThen(() => openDirectDocumentScanner({ type: PionTypes.RECEIPT, cardId })),
    ),
    row(PionTypes.TYPE_PLATE, named('Typeplate'), () =>
      closeThen(() => openDirectDocumentScanner({ type: PionTypes.TYPE_PLATE, cardId })),
    ),
    row(PionTypes.BRAND, named('Brand'), () => withHint(addBrand)),
    row(PionTypes.URL, named('URL'), () =>
      withHint(() => closeThen(() => void createUrl({ cardId, url: '', type: PionTypes.URL }))),
    ),
    row(PionTypes.YOUTUBE, named('Youtube'), () => closeThen(toggleVideoSource)),
    isVorlaApp &&
      row(PionTypes.TIMELINE, named('Timeline'), () =>
        closeThen(() =>
          openEventEditor({ cardId, backTitle: title ?? undefined, navigate: navigation.navigate }),
        ),
      ),
    {
      title: t('tabbar.tasks'),
      iconName: OTHER_SIGNS.tasks,
      iconStyle: SMALL_SIGN,
      hasDivider: hasInbox,
      testID: 'TasksPionSuggestion',
      onPress: () => closeThenType(addTask),
    },
    hasInbox && {
      title: t('inboxAddInfoPicker.fetch'),
      iconName: OTHER_SIGNS.inbox,
      iconStyle: SMALL_SIGN,
      hasDivider: false,
      testID: 'InBoxPionSuggestion',
      onPress: () => closeThen(() => openInboxPicker()),
    },
  ];

  return suggestions.filter((suggestion) => !!suggestion);
}

const styles = StyleSheet.create({ badge: { marginRight: 16 } });
