/*
 * Shows one asset in a single scrolling list: the history makes the rows, and all else, from the
 * title to the report form, is the list's header. `useAsset` turns the route's parameters into the
 * asset, its history, the time of a report and the state of loading. Until the asset is there, the
 * list has no rows and its header holds only the load notice. From here the product and the room
 * open as cards on top of this screen.
 */
import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { EMPTY_ARRAY } from '@/core/constants/empty';
import { getLocalizedDateString } from '@/core/dates/dates';
import { t } from '@/core/i18n/translate';
import type { ScreenProps } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { Asset } from '@/data/asset/records';
import { LoadNotice } from '@/ui/components/LoadNotice';
import { BackButton } from '@/ui/headers/BackButton';
import { TransparentHeader } from '@/ui/headers/TransparentHeader';
import { useLatest } from '@/ui/hooks/useLatest';
import { useStatusBarStyle } from '@/ui/hooks/useStatusBarStyle';
import { LongList } from '@/ui/lists/LongList';
import type { RowsListItem } from '@/ui/rows/listTypes';
import { RowsList } from '@/ui/rows/RowsList';
import { Color, FontStyle, layoutType, NAVIGATION_BAR_HEIGHT, Padding, rowType } from '@/ui/tokens';
import { formattedAssetId } from './assetHelpers';
import { HistoryRow } from './parts/HistoryRow';
import { type HistoryEntry, historyOf } from './parts/history';
import { ReportForm } from './parts/ReportForm';
import { useAsset } from './parts/useAsset';

/**
 * An empty title counts as none, hence `||` and not `??`: a title of '' with a product called
 * "Oven" gives "Oven". Without an asset it gives the text for an untitled one.
 */
const nameOf = (asset?: Asset) => asset?.title || asset?.product?.title || t('assetView.untitled');

/** One asset: what it is, how it stands and what has happened to it. */
export function AssetViewScreen({ route, navigation }: ScreenProps<'AssetViewScreen'>) {
  const { asset, history, reportedAt, load } = useAsset(route.params);
  const { bottom } = useSafeAreaInsets();
  useStatusBarStyle('dark-content');
  const leave = useLatest(() => route.params.onGoBack?.());
  // The effect does nothing at first and hands `leave` back as its cleanup. So `onGoBack` runs
  // when the screen is taken down, whichever way that happens, and not only on a press of the back
  // button. If `leave` changed between renders, the callback would run too early.
  useEffect(() => leave, [leave]);

  const name = nameOf(asset);
  // A row that leads to the product or the room. With no folder the row is hidden, so `onPress`
  // isn't reached with an undefined id. The opened card gets this asset's name as the title of its
  // parent.
  const folderRow = (id: string, title: string, folder: Asset['space']): RowsListItem => ({
    id,
    type: rowType.value,
    title,
    value: folder?.title,
    chevron: true,
    onPress: () =>
      navigation.push(RouteNames.CARD, { id: folder?.id, title: folder?.title, parentTitle: name }),
    hidden: !folder,
  });

  // Stays undefined until the asset has loaded, so nothing inside has to check for it. The form's
  // `key` makes it start afresh for another asset rather than keep what was entered for the last
  // one.
  const header = asset && (
    <>
      <Text role="heading" style={styles.title}>
        {name}
      </Text>
      {reportedAt && (
        <Text style={styles.reported}>
          {t('assetView.reportedAt', { date: getLocalizedDateString(reportedAt) })}
        </Text>
      )}
      <ReportForm key={asset.id} id={asset.id} status={asset.status} />
      <RowsList
        layoutType={layoutType.list}
        data={[
          {
            content: [
              { type: rowType.value, title: t('assetView.code'), value: formattedAssetId(asset.assetId) },
              {
                type: rowType.value,
                title: t('assetView.productCode'),
                value: asset.productId,
                hidden: !asset.productId,
              },
              folderRow('product', t('assetView.product'), asset.product),
              folderRow('space', t('assetView.room'), asset.space),
            ],
          },
        ]}
      />
      <Text role="heading" aria-level={2} style={styles.heading}>
        {t('assetView.history')}
      </Text>
    </>
  );

  // The text for an empty history also waits for the asset: while loading, the list is empty as
  // well, and it would be wrong to say that nothing has happened.
  return (
    <View testID="AssetViewScreen" style={styles.page}>
      <TransparentHeader
        withShadow={false}
        left={<BackButton title={t('header.back')} onPress={navigation.goBack} />}
        backgroundColor={Color.WHITE}
      />
      <LongList
        data={asset ? historyOf(history) : EMPTY_ARRAY}
        keyExtractor={keyOf}
        renderItem={renderEntry}
        ListHeaderComponent={
          <>
            <LoadNotice load={load} hasContent={Boolean(asset)} />
            {header}
          </>
        }
        ListEmptyComponent={asset && <Text style={styles.empty}>{t('assetView.noHistory')}</Text>}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + 3 * Padding.MEDIUM }]}
      />
    </View>
  );
}

/**
 * Kept outside the component so that the list gets the same functions on each render. They may
 * stand below it, as it reads them only when it renders.
 */
const keyOf = ({ id }: HistoryEntry) => id;
const renderEntry = ({ item }: { item: HistoryEntry }) => <HistoryRow item={item} />;

/** As far in as the texts of the rows. */
const INSET = { marginHorizontal: Padding.MEDIUM };

/**
 * The side padding of `content` and `INSET` add up, so the texts of the header start `TINY` plus
 * `MEDIUM` from the edge.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Color.WHITE },
  content: { paddingTop: NAVIGATION_BAR_HEIGHT, paddingHorizontal: Padding.TINY },
  title: { ...FontStyle.TITLE_HUGE, ...INSET, marginVertical: Padding.MEDIUM, color: Color.BLACK_100 },
  reported: { ...FontStyle.TEXT_NORMAL, ...INSET, marginBottom: Padding.SMALL, color: Color.BLACK_60 },
  heading: { ...FontStyle.TITLE_NORMAL, ...INSET, color: Color.BLACK_80 },
  empty: { ...FontStyle.TEXT_NORMAL, ...INSET, marginTop: Padding.SMALL, color: Color.BLACK_60 },
});
