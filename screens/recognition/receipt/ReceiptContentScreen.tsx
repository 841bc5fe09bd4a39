import { memo, useMemo, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import {
  type PageOperations,
  withDirectCreateAndUploadPion,
} from '@/capture/pages/withDirectCreateAndUploadPion';
import { t } from '@/core/i18n/translate';
import { toImmutable, toPlain } from '@/core/immutable';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import { TaggingOverlayContainer } from '@/pions/tagging/TaggingOverlayContainer';
import type { PickedTag } from '@/pions/tagging/types';
import { ImageButton } from '@/ui/components/ImageButton';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { Tag } from '@/ui/components/Tag';
import { Back } from '@/ui/headers/Back';
import { HeaderButton } from '@/ui/headers/HeaderButton';
import { MovePionButton } from '@/ui/headers/MovePionButton';
import { PionHeader } from '@/ui/headers/PionHeader';
import { MessageBlock } from '@/ui/hints/MessageBlock';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { AppButtons } from '@/ui/icons/registry';
import { SHEET_HANDLE_HEIGHT, SnapSheet, type SnapSheetHandle } from '@/ui/pickers/SnapSheet';
import { DateSuggestions } from '@/ui/popups/datePicker/DateSuggestions';
import { Color, NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import { ContentPages } from '../page/ContentPages';
import { OpenFieldsButton } from '../page/OpenFieldsButton';
import { ReceiptPionBurger } from '../page/ReceiptPionBurger';
import { FieldInputBar } from './parts/FieldInputBar';
import { getDatesSuggestions } from './parts/pickers';
import { ReceiptFieldItem, ROW_HEIGHT, type RowName } from './parts/ReceiptFieldItem';
import { RECEIPT_FIELD_ORDER, type ReceiptValues } from './parts/receiptFields';
import { useReceiptFolder } from './parts/useReceiptFolder';
import { useReceiptForm } from './parts/useReceiptForm';
import { useReceiptRecord } from './parts/useReceiptRecord';
import { useReceiptSaving } from './parts/useReceiptSaving';
import { useScanProgress } from './parts/useScanProgress';

const ROWS = RECEIPT_FIELD_ORDER.filter((name): name is RowName => name !== 'currency');
const CLOSE_BUTTON = 40;
/** Closed, three heights to drag it to, and open. */
const RESTING_HEIGHTS = [0, 160, 210, 260];
const OPEN = RESTING_HEIGHTS.length;

type Props = ScreenProps<'Receipt'> & PageOperations;

/** The pages of a receipt, and its facts, which are tapped into place from the words on them. */
const ReceiptScreen = memo(({ navigation, route, ...operations }: Props) => {
  const params = route.params ?? {};
  const { pion, card, homeId, pages, storedPages, words, load } = useReceiptRecord(params);
  const hasMessage = useSelector((state: RootState) => hasScreenMessage(state, RouteNames.RECEIPT));
  useStatusBarStyle('dark-content');

  const sheet = useRef<SnapSheetHandle>(null);
  const [isSheetOpen, setSheetOpen] = useState(true);
  const [fieldsHeight, setFieldsHeight] = useState(ROWS.length * ROW_HEIGHT);
  const openSheet = () => sheet.current?.snapTo(OPEN);
  const closeSheet = () => sheet.current?.snapTo(0);

  const [page, setPage] = useState(0);
  const [isTagging, setTagging] = useState(false);

  const dates = useMemo(() => getDatesSuggestions(toPlain(words)), [words]);
  const form = useReceiptForm({
    pion,
    unsaved: params.unsaved?.values as Partial<ReceiptValues> | undefined,
    dates,
    openSheet,
    closeSheet,
    startTagging: () => setTagging(true),
  });
  const { fields, target, typing } = form;
  const saving = useReceiptSaving({
    params,
    navigation,
    operations,
    fields,
    setBuiltFrom: form.setBuiltFrom,
  });
  const { isScan, isSending, hasFailed, whenStored, onDelete } = saving;
  const folder = useReceiptFolder({ params, navigation, pion, card, homeId, whenStored });
  const { tag } = folder;
  const { fromFilesScreen, fromStartScreen } = params;
  const isRead = Boolean(words);
  useScanProgress({ navigation, isScan, fromFilesScreen, fromStartScreen, isRead, hasFailed, openSheet });

  // On a browser's hidden screen everything measures nothing.
  const measure = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.height > 0 && Math.abs(layout.height - fieldsHeight) > 1) setFieldsHeight(layout.height);
  };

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
  const menu = typing ? (
    <HeaderButton title={t(typing.isChanged ? 'header.done' : 'header.cancel')} onPress={form.endTyping} />
  ) : (
    <ReceiptPionBurger pion={pion} currentPhotoUrl={storedPages[page]?.url} onDelete={onDelete} />
  );

  return (
    <View testID="ContentScreen" style={styles.screen}>
      <ContentPages
        pages={pages}
        isRecognizeMode={isSheetOpen}
        pickerOpened={isSheetOpen}
        onOCRBoxPress={form.takeWord}
        onPageChange={setPage}
      />
      <View style={styles.notice}>
        <LoadNotice load={load} hasContent={pages.length > 0} />
        {hasMessage && <MessageBlock screen={RouteNames.RECEIPT} collapsedHeight={2 * Padding.MEDIUM} />}
      </View>
      <PionHeader
        title={title}
        left={<Back testID="ContentScreen.BackButton" onPress={() => navigation.goBack()} />}
        right={menu}
      />
      {!isSheetOpen && !typing && <OpenFieldsButton onPress={openSheet} />}
      <SnapSheet
        ref={sheet}
        snapPoints={[...RESTING_HEIGHTS, fieldsHeight + SHEET_HANDLE_HEIGHT]}
        initialIndex={OPEN}
        onOpenStart={() => {
          setSheetOpen(true);
          form.toFirstEmptyField();
        }}
        onCloseEnd={() => setSheetOpen(false)}
        above={
          !typing && (
            <>
              <DateSuggestions
                visible={target === 'purchased_at'}
                suggestions={dates}
                onPress={({ value }) => form.change({ purchased_at: value })}
              />
              <ImageButton
                label={t('header.done')}
                source={AppButtons.DONE.medium.blue}
                width={CLOSE_BUTTON}
                withShadow
                onPress={closeSheet}
                style={styles.close}
                testID="GlobalPickerCloseButton"
              />
            </>
          )
        }
      >
        <View onLayout={measure} style={styles.fields}>
          {ROWS.map((name, index) => (
            <ReceiptFieldItem
              key={name}
              name={name}
              values={fields.values}
              tag={tag}
              active={name === target}
              underlined={index < ROWS.length - 1}
              onPress={form.pressRow}
              onPressEnter={form.enter}
              onDone={form.toFirstEmptyField}
              onChangeCurrency={(currency) => form.change({ currency })}
            />
          ))}
        </View>
      </SnapSheet>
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
        close={(tags) => {
          setTagging(false);
          folder.choose(tags);
        }}
      />
    </View>
  );
});

export const ReceiptContentScreen = withDirectCreateAndUploadPion(ReceiptScreen);

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Color.VORLA_BRIGHT_SAND },
  notice: {
    position: 'absolute',
    top: NAV_BAR_NEIGHT,
    left: 0,
    right: 0,
    paddingHorizontal: 2 * Padding.SMALL,
    pointerEvents: 'box-none',
  },
  fields: { paddingBottom: Padding.SMALL },
  close: {
    alignSelf: 'flex-end',
    marginBottom: Padding.SMALL,
    marginRight: 2 * Padding.SMALL,
  },
});
