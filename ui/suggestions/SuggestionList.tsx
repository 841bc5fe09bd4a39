import type { List } from 'immutable';
import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { t } from '@/core/i18n/translate';
import { isEqual, toImmutable } from '@/core/immutable';
import type { ImmutableSuggestion, Suggestion } from '@/data/suggestions/actions';
import { AppIcons } from '@/ui/icons/registry';
import { SectionHeader } from '@/ui/sections/SectionHeader';
import { Padding } from '@/ui/tokens';
import { type ExplanationColorType, ExplanationItem } from './ExplanationItem';
import { type MomentumProps, PlainStrip, TitleStrip } from './parts/strips';
import { SuggestionItem } from './SuggestionItem';

type Props = MomentumProps & {
  data?: List<ImmutableSuggestion> | null;
  isPionSuggestions?: boolean;
  onPress: (suggestion: ImmutableSuggestion) => void;
  onDismissSuggestion?: (suggestion: ImmutableSuggestion) => void;
  /** The "Anything" tile was pressed. */
  onPressPlaceholder?: () => void;
  hasMoreSuggestions?: boolean;
  explanationType?: ExplanationColorType;
  title?: string;
  titleStyle?: StyleProp<ViewStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** Keeps the tab view around the strip from moving while the strip is dragged. */
  fixNestedScrollAndroid?: boolean;
  /** Titles for a folder that is being named: nothing but the suggestions, and none can be dismissed. */
  cardTitleMode?: boolean;
};

/** A strip of things that could be added. */
export const SuggestionList = memo(function SuggestionList({
  data,
  isPionSuggestions,
  onPress,
  onDismissSuggestion,
  onPressPlaceholder,
  hasMoreSuggestions = true,
  explanationType,
  title,
  titleStyle,
  containerStyle,
  fixNestedScrollAndroid = false,
  cardTitleMode = false,
  ...momentum
}: Props) {
  if (!data?.size) return null;
  const cards = data.toArray();

  // Each tile lies above the next, which would otherwise cover its badge.
  const renderTile = (card: ImmutableSuggestion, index: number) => {
    const isPlaceholder = index === cards.length;
    return (
      <View
        key={`${card.get('title')}:${index}`}
        style={[styles.roomForBadge, { zIndex: cards.length - index }]}
      >
        <SuggestionItem
          card={card}
          isPlaceholder={isPlaceholder}
          isPionSuggestion={isPionSuggestions}
          onPress={isPlaceholder ? () => onPressPlaceholder?.() : onPress}
          onDismissSuggestion={cardTitleMode ? undefined : onDismissSuggestion}
        />
      </View>
    );
  };

  return (
    <View style={containerStyle}>
      {title ? (
        <SectionHeader
          id={title}
          title={title}
          icon={AppIcons.TO_DO.free}
          containerStyle={[styles.title, titleStyle]}
        />
      ) : null}
      {cardTitleMode ? (
        <TitleStrip {...momentum} cards={cards} renderTile={renderTile} />
      ) : (
        <PlainStrip holdsPages={fixNestedScrollAndroid}>
          {[...cards, toImmutable<Suggestion>({ title: t('card.anything') })].map(renderTile)}
          {hasMoreSuggestions && <ExplanationItem type={explanationType} />}
        </PlainStrip>
      )}
    </View>
  );
}, isEqual);

const styles = StyleSheet.create({
  title: { paddingHorizontal: 2 * Padding.SMALL, marginBottom: Padding.TINY },
  // Android gives no touch to what sticks out of its parent. The room itself takes none from the neighbours.
  roomForBadge: {
    paddingTop: Padding.SMALL,
    paddingHorizontal: Padding.SMALL,
    marginTop: -Padding.SMALL,
    marginHorizontal: -Padding.SMALL,
    pointerEvents: 'box-none',
  },
});
