/*
 * Puts together the screen of one receipt: its pages on top, a sheet with its fields below, and a
 * bar for typing or an overlay for tagging when they are needed. The record supplies the stored
 * values, `useEdits` combines them with an id for the edits, and the form works on the result. A
 * word tapped on a page goes to the form, while saving and the folder both receive the same
 * `edits`. The screen itself keeps only what is on view: the page, whether the sheet is open and
 * whether tagging is.
 */
import { memo, useMemo, useRef, useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  type PageOperations,
  withDirectCreateAndUploadPion,
} from '@/capture/pages/withDirectCreateAndUploadPion';
import { toDay } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import { makeUID } from '@/core/localIds';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { UNITED_STATES_ISO_CODE } from '@/data/homeSettings';
import { getHomeCountryISOById } from '@/data/homes/selectors';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import type { PickedTag } from '@/pions/tagging/types';
import { KEEPS_TYPING } from '@/platform/input/focus';
import { Tag } from '@/ui/buttons/Tag';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { useEdits } from '@/ui/forms/useEdits';
import { Back } from '@/ui/headers/Back';
import { MovePionButton } from '@/ui/headers/MovePionButton';
import { PionHeader } from '@/ui/headers/PionHeader';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { useClock } from '@/ui/hooks/useClock';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import type { SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { Color, FontStyle, NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import { ContentPages } from '../page/ContentPages';
import type { PageRecord } from '../page/ContentThumbnail';
import { EndTypingButton } from '../page/EndTypingButton';
import { OpenFieldsButton } from '../page/OpenFieldsButton';
import { ReceiptPionBurger } from '../page/ReceiptPionBurger';
import { FieldInputBar } from './parts/FieldInputBar';
import { CLOSED, FieldSheet, OPEN } from './parts/FieldSheet';
import { getDatesSuggestions } from './parts/pickers';
import { getValuesFromPayload } from './parts/receiptFields';
import { useReceiptFolder } from './parts/useReceiptFolder';
import { useReceiptForm } from './parts/useReceiptForm';
import { useReceiptRecord } from './parts/useReceiptRecord';
import { useReceiptSaving } from './parts/useReceiptSaving';
import { useScanProgress } from './parts/useScanProgress';

/**
 * The page operations are supplied by the wrapper at the bottom, the rest by navigation.
 */
type Props = ScreenProps<'Receipt'> & PageOperations;

/** The pages of a receipt, and its facts, which are tapped into place from the words on them. */
const ReceiptScreen = memo(({ navigation, route, ...operations }: Props) => {
  const params = route.params ?? {};
  const { pion, cardId, card, homeId, storedPages, words, load, isGone } = useReceiptRecord(params);
  const hasMessage = useSelector((state: RootState) => hasScreenMessage(state, RouteNames.RECEIPT));
  useStatusBarStyle('dark-content');

  const sheet = useRef<SnapSheetHandle>(null);
  // Starts as true because the sheet starts at `OPEN`. Afterwards only the sheet's own callbacks
  // change it, not `openSheet` or `closeSheet`, so it also follows a sheet that is dragged.
  const [isSheetOpen, setSheetOpen] = useState(true);
  const openSheet = () => sheet.current?.snapTo(OPEN);
  const closeSheet = () => sheet.current?.snapTo(CLOSED);

  const [page, setPage] = useState(0);
  const [isTagging, setTagging] = useState(false);

  // Compared inside the selector, so that the screen is redrawn for a changed answer and not for
  // every change in the store.
  const isAmerican = useSelector(
    (state: RootState) => getHomeCountryISOById(state, homeId) === UNITED_STATES_ISO_CODE,
  );
  // The memo below does not read it, but a new day changes it and so has the suggestions worked
  // out again.
  const today = useClock(toDay);
  // biome-ignore lint/correctness/useExhaustiveDependencies: today is one of them
  const dates = useMemo(() => getDatesSuggestions(toPlain(words), isAmerican), [words, isAmerican, today]);
  // Settled at the first render: the pion's id, else the id handed over, else a new one. Worked
  // out on every render, it could change with the params, or each time with a new UID, and the
  // edits would be looked up under another id.
  const [editsId] = useState(() => params.pionId ?? params.editsId ?? makeUID());
  const fields = useEdits(
    editsId,
    useMemo(() => getValuesFromPayload(pion), [pion]),
  );
  // The form gets the means to move the sheet and to open tagging, but the state of both stays
  // with the screen.
  const form = useReceiptForm({
    fields,
    dates,
    homeId,
    openSheet,
    closeSheet,
    startTagging: () => setTagging(true),
  });
  // Set while a text is being typed. It swaps the menu for the button that ends typing, hides the
  // button that opens the fields, and brings up the input bar.
  const { typing } = form;
  const { edits } = fields;
  const saving = useReceiptSaving({ params, navigation, operations, edits });
  // Either flag keeps the local pages on show, but only if `params.uris` is there; without it the
  // stored pages are shown even during sending.
  const { isScan, isSending, hasFailed, onDelete } = saving;
  // Page by page they reach the server, and are shown as they are here until the last one has.
  const pages: readonly PageRecord[] = ((isSending || hasFailed) && params.uris) || storedPages;
  const folder = useReceiptFolder({ params, navigation, pion, cardId, card, homeId, edits });
  const { tag } = folder;
  const { fromFilesScreen, fromStartScreen } = params;
  // An empty collection of words is truthy too, so a receipt on which no words were found still
  // counts as read.
  const isRead = Boolean(words);
  useScanProgress({ navigation, isScan, fromFilesScreen, fromStartScreen, isRead, hasFailed, openSheet });

  // A tag comes first. Without one, the button for moving shows as soon as there is a pion or one
  // is being sent; otherwise the header has no title.
  const title = tag ? (
    <Tag isHeaderTag tag={toImmutable(tag)} onPress={folder.openFolder} />
  ) : (
    (pion || isSending) && (
      <MovePionButton
        navigation={navigation}
        pion={pion ?? undefined}
        isLoading={isSending}
        onMovePionComplete={folder.settle}
      />
    )
  );
  // `page` counts the pages on show, which may be local ones, whereas the address is taken from
  // the stored ones. During sending there may be no stored page at that index yet, hence the
  // optional access.
  const menu = typing ? (
    <EndTypingButton isChanged={typing.isChanged} onPress={form.endTyping} />
  ) : (
    <ReceiptPionBurger pion={pion} currentPhotoUrl={storedPages[page]?.url} onDelete={onDelete} />
  );

  // Words can be tapped only in recognize mode, which follows the open sheet. The input bar is
  // keyed by the field's name, so going from one field to another mounts a new input, which takes
  // the focus and sets its caret afresh.
  return (
    <View testID="ContentScreen" style={styles.screen}>
      <PionHeader
        title={title}
        left={<Back testID="ContentScreen.BackButton" onPress={() => navigation.goBack()} />}
        right={menu}
      />
      <View {...KEEPS_TYPING} style={styles.pages}>
        <ContentPages
          pages={pages}
          isRecognizeMode={isSheetOpen}
          pickerOpened={isSheetOpen}
          onOCRBoxPress={form.takeWord}
          onPageChange={setPage}
        />
      </View>
      <View style={styles.notice}>
        <LoadNotice load={load} hasContent={pages.length > 0} />
        {isGone && (
          <Text role="alert" style={styles.gone}>
            {t('pion.gone')}
          </Text>
        )}
        {hasMessage && <MessageBlock screen={RouteNames.RECEIPT} collapsedHeight={2 * Padding.MEDIUM} />}
      </View>
      {!isSheetOpen && !typing && <OpenFieldsButton onPress={openSheet} />}
      <FieldSheet
        ref={sheet}
        form={form}
        tag={tag}
        dates={dates}
        close={closeSheet}
        onOpen={() => setSheetOpen(true)}
        onClose={() => setSheetOpen(false)}
      />
      {typing && (
        <FieldInputBar
          key={typing.name}
          name={typing.name}
          value={fields.values[typing.name]}
          onChangeText={form.type}
          onEnd={form.endTyping}
        />
      )}
      <TaggingOverlayContainer
        visible={isTagging}
        homeId={homeId ?? ''}
        tags={toImmutable<PickedTag[]>(tag ? [tag] : [])}
        backButtonTitle={pion?.get('title') || t('header.back')}
        returnOneTagOnly
        cardTitle={tag?.title}
        fetchAsRelevant={Boolean(tag?.title)}
        save={folder.choose}
        close={() => setTagging(false)}
      />
    </View>
  );
});

/**
 * The wrapper passes in the page operations, which the screen collects as `operations` and hands
 * on to saving.
 */
export const ReceiptContentScreen = withDirectCreateAndUploadPion(ReceiptScreen);

/**
 * The notice lies over the top of the pages. With `box-none` it takes no touches itself, so the
 * page beneath stays usable around its children.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.VORLA_BRIGHT_SAND },
  pages: { flex: 1 },
  notice: {
    position: 'absolute',
    top: NAV_BAR_NEIGHT,
    left: 0,
    right: 0,
    paddingHorizontal: 2 * Padding.SMALL,
    pointerEvents: 'box-none',
  },
  gone: {
    ...FontStyle.TEXT_NORMAL,
    padding: Padding.MEDIUM,
    borderRadius: 10,
    backgroundColor: Color.VORLA_BRIGHT_SAND,
    color: Color.GRAY_5,
  },
});
