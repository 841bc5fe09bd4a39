/*
 * Shows a folder's title either as a pressable heading or as a text field. The parent owns the
 * `editing` flag: a press or long press on the heading sets it through `setEditing`, and the field
 * reports focus changes through the same function. While the flag is set, a tooltip may hang over
 * the title, and when it hides it leads to an overlay whose press starts editing again.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { TooltipAligns, TooltipDirections } from '@/core/constants/app';
import { t } from '@/core/i18n/translate';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { HINTS_MAX_DISPLAY_TIMES } from '@/data/general/constants';
import { hintCounterById } from '@/data/general/selectors';
import { hasScreenMessage } from '@/data/quickStart/selectors';
import { dismissKeyboard } from '@/platform/input/keyboard';
import { Hints, openHintOverlay } from '@/ui/hints/hints';
import { Tooltip } from '@/ui/hints/Tooltip';
import { EditableCardTitleIOS } from '@/ui/titles/EditableCardTitleIOS';
import { TitleIOS } from '@/ui/titles/TitleIOS';
import { Color, Padding } from '@/ui/tokens';

/**
 * Being defined outside the component, the selector keeps one identity across renders. It yields a
 * boolean, so a rising counter causes a new render only when it reaches the limit; at exactly
 * `HINTS_MAX_DISPLAY_TIMES` the hint is no longer wanted.
 */
const wantsHint = (state: RootState) => hintCounterById(state, Hints.CARD_TITLE) < HINTS_MAX_DISPLAY_TIMES;

function TitleHint({ startEditing }: { startEditing: () => void }) {
  // Runs once the tooltip hides. The keyboard is told to go before the overlay opens, so that the
  // two don't compete for the screen.
  const learnMore = () => {
    dismissKeyboard();
    openHintOverlay({ id: Hints.CARD_TITLE, onPress: startEditing });
  };
  return (
    <View style={styles.hint}>
      <Tooltip
        text={`${t('hintTooltips.title')}\n${t('hintTooltips.tap')}`}
        textAlign="center"
        direction={TooltipDirections.UP}
        tooltipAlign={TooltipAligns.CENTER}
        withBadge
        showTimeDelay={0}
        autoHide
        hintId={Hints.CARD_TITLE}
        onHide={learnMore}
      />
    </View>
  );
}

type Props = {
  title: string;
  home: string;
  isLightMode: boolean;
  editing: boolean;
  refusedTitle?: string;
  setEditing: (editing: boolean) => void;
  save: (title: string) => void;
  onChangeTitle: (title: string) => void;
};

/** The large title, which becomes a field when it is pressed. A folder without one always shows the field. */
export function HeaderTitle({
  title,
  home,
  isLightMode,
  editing,
  refusedTitle,
  setEditing,
  save,
  onChangeTitle,
}: Props) {
  // Decides the margin below the title: it is added only while the card screen has no message.
  const hasMessage = useSelector((state: RootState) => hasScreenMessage(state, RouteNames.CARD));
  const mayHint = useSelector(wantsHint);
  const startEditing = () => setEditing(true);

  return (
    <View style={[styles.box, !hasMessage && styles.apart]}>
      {!title || editing ? (
        <EditableCardTitleIOS
          initialValues={{ title }}
          editingTitle={editing}
          refusedTitle={refusedTitle}
          handleFocusChange={setEditing}
          handleChangeTitle={onChangeTitle}
          isLightMode={isLightMode}
          home={home}
          save={(values) => save(values.title)}
        />
      ) : (
        <View role="heading">
          <TitleIOS
            title={title}
            titleStyle={{ color: isLightMode ? Color.BLACK() : Color.WHITE }}
            onPress={startEditing}
            onLongPress={startEditing}
            longPressDelay={200}
            testID="CardHeader.Title"
          />
        </View>
      )}
      {editing && mayHint && <TitleHint startEditing={startEditing} />}
    </View>
  );
}

/**
 * `box-none` lets touches pass through the hint's full-width wrapper while the tooltip inside can
 * still be pressed.
 */
const styles = StyleSheet.create({
  // The hint hangs over what follows.
  box: { zIndex: 1 },
  apart: { marginBottom: Padding.SMALL },
  hint: { position: 'absolute', top: 32, left: 0, right: 0, zIndex: 999, pointerEvents: 'box-none' },
});
