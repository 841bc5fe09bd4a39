/*
 * Draws a plate whose header gives the total number of assets in the colour of their most urgent
 * status, with the groups listed below. The groups are sorted by urgency before the list is cut,
 * so the short list holds those that need attention first. Three pieces of state work together:
 * whether the plate is open, whether all groups show, and which row is open. That row is kept as a
 * place in the shown list, so both toggles clear it when they change what is shown.
 */
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { AssetGroup } from '@/data/asset/records';
import { AnimatedPion } from '@/pions/frame/AnimatedPion';
import { genericStyles } from '@/pions/frame/genericStyles';
import { OptionButton } from '@/ui/buttons/OptionButton';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Color, FontStyle, Padding, PionsStyles } from '@/ui/tokens';
import { eventTypes, getCardStatusColor, sortGroupsByStatus } from './assetHelpers';
import { CardAssetsRow } from './parts/CardAssetsRow';
import { CountBadge } from './parts/CountBadge';

/** From this many groups on, only the first few show until the person asks for all. */
const MANY = 5;
/**
 * Less than MANY, so the cut always hides at least two groups: of five groups three show, while
 * four groups all show and get no buttons.
 */
const FIRST = 3;

/** The assets of a folder, in groups, on a plate that folds. */
export function CardAssets({ assets: groups }: { assets: readonly AssetGroup[] }) {
  const navigation = useNavigation<ScreenNavigation>();
  // Undefined while no row is open. One number for the whole list means that opening a row closes
  // the one before.
  const [selectedGroupIndex, setSelectedGroupIndex] = useState<number>();
  const [assetsListVisible, setAssetsListVisible] = useState(true);
  const [groupsExpanded, setGroupsExpanded] = useState(false);

  const total = groups.reduce((sum, { assets }) => sum + assets.length, 0);
  const sorted = sortGroupsByStatus(groups);
  const isMany = groups.length >= MANY;
  // With seven groups this gives the three most urgent, then all seven after a press on the
  // button. The header's total and colour still come from all groups.
  const shown = isMany && !groupsExpanded ? sorted.slice(0, FIRST) : sorted;

  // Also drops the open row and the longer list, so a plate that was folded opens again in its
  // short form.
  const toggleList = () => {
    setSelectedGroupIndex(undefined);
    setAssetsListVisible(!assetsListVisible);
    setGroupsExpanded(false);
  };
  // The open row is closed first, since it might lie beyond the cut once the list is short again.
  const toggleGroups = () => {
    setSelectedGroupIndex(undefined);
    setGroupsExpanded(!groupsExpanded);
  };
  // A row hands over only the asset's code, so there is no link to pass on and url is null.
  const openAsset = (code: string) =>
    navigation.push(RouteNames.ASSET_VIEW, { type: eventTypes.visited, url: null, code });

  const title = t('cardScreen.individualProducts');
  return (
    <AnimatedPion
      testID="CardAssets"
      label={title}
      shadowStyle={[PionsStyles.container, PionsStyles.shadowsPlateNormal]}
      style={[genericStyles.pionContainer, assetsListVisible && styles.open]}
    >
      <Touchable
        aria-expanded={assetsListVisible}
        label={`${title}, ${total}`}
        onPress={toggleList}
        style={styles.header}
      >
        <CountBadge count={total} color={getCardStatusColor(groups)} />
        <Text allowFontScaling={false} style={styles.title}>
          {title.toUpperCase()}
        </Text>
      </Touchable>
      {assetsListVisible &&
        shown.map((group, index) => (
          <CardAssetsRow
            key={group.id ?? 'none'}
            item={group}
            index={index}
            isSelected={index === selectedGroupIndex}
            underlined={index !== selectedGroupIndex && index !== groups.length - 1}
            onHeaderPress={(pressed) =>
              setSelectedGroupIndex(pressed === selectedGroupIndex ? undefined : pressed)
            }
            onAssetPress={openAsset}
          />
        ))}
      {assetsListVisible && isMany && (
        <View style={styles.buttons}>
          <OptionButton title={t('assetScreen.hideListButton')} onPress={toggleList} style={styles.button} />
          <OptionButton
            title={
              groupsExpanded
                ? t('assetScreen.showFewerButton')
                : `${t('assetScreen.showAllButton')} ${groups.length}`
            }
            onPress={toggleGroups}
            style={styles.button}
          />
        </View>
      )}
    </AnimatedPion>
  );
}

const styles = StyleSheet.create({
  open: { paddingBottom: Padding.MEDIUM },
  header: { height: 40, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 10 },
  title: { ...FontStyle.PION_TITLE_FAT, flex: 1, marginLeft: Padding.SMALL, color: Color.BLACK_100 },
  buttons: { flexDirection: 'row', gap: Padding.SMALL, paddingHorizontal: 10, paddingTop: 10 },
  button: { flex: 1 },
});
