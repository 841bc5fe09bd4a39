import { memo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import type { SuggestedAction } from '@/data/quickStart/records';
import { ButtonColors, RoundedButton } from '@/ui/buttons/RoundedButton';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { Padding } from '@/ui/tokens';
import { SuggestedActionPlate } from './SuggestedActionPlate';

const SHORT_LENGTH = 6;
/** A grid that grows in sight is shortened later than one that begins long. */
const LONGEST_GROWN = 10;

/** As many as fit before those that are pinned to the bottom, of which none is left out. */
export function getPinnedActions(actions: readonly SuggestedAction[]): SuggestedAction[] {
  const pinned = actions.filter((action) => action.pinToBottom);
  const others = actions.filter((action) => !action.pinToBottom);
  return [...others.slice(0, Math.max(0, SHORT_LENGTH - pinned.length)), ...pinned];
}

type Props = { data: readonly SuggestedAction[]; handleTap: (action: SuggestedAction) => void };

/** The suggested actions in two columns: at first the most important ones, with a button for the rest. */
export const SuggestedActionsGrid = memo(function SuggestedActionsGrid({ data, handleTap }: Props) {
  const [displayLimitedData, setDisplayLimitedData] = useState(data.length > SHORT_LENGTH);
  const [showAll, setShowAll] = useState(!displayLimitedData);
  useOnChange(data.length, () => setDisplayLimitedData(data.length > LONGEST_GROWN));
  const shown = !displayLimitedData || showAll ? data : getPinnedActions(data);

  return (
    <View>
      <View style={styles.grid}>
        {shown.map((action) => (
          <SuggestedActionPlate
            key={`HorizontalRow_${action.id}_${action.taskId}`}
            suggestedAction={action}
            onPress={handleTap}
          />
        ))}
      </View>
      {displayLimitedData && (
        <RoundedButton
          title={t(`quickStartScreen.${showAll ? 'showLess' : 'showAll'}`)}
          buttonColor={ButtonColors.GREY}
          onPress={() => setShowAll(!showAll)}
          touchableContainerStyle={styles.button}
        />
      )}
    </View>
  );
});

const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: 2 * Padding.SMALL,
    paddingHorizontal: 2 * Padding.SMALL,
    paddingTop: Padding.SMALL,
  },
  button: { alignSelf: 'center', marginTop: 2 * Padding.SMALL },
});
