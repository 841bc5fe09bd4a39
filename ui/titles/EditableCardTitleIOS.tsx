/*
 * Shows the large title as a text field and saves it at three moments: on blur, when
 * `useOnLookingAway` reports, and on unmount. These may follow each other closely, and
 * `saveIfChanged` remembers the last title it saved, so the same text is not saved twice. "Hall",
 * then a blur, then leaving gives one save.
 */
import { useEffect, useEffectEvent } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, View } from 'react-native';
import { t } from '@/core/i18n/translate';
import { TextField } from '@/ui/forms/TextField';
import { useOnLookingAway } from '@/ui/hooks/useOnLookingAway';
import { useListWidth } from '@/ui/layers/useFrame';
import { Color, Padding } from '@/ui/tokens';
import { LARGE_TITLE } from './parts/largeTitle';
import { type CardTitleProps, useCardTitle } from './parts/useCardTitle';

type Props = CardTitleProps & { isLightMode?: boolean; titleStyle?: StyleProp<TextStyle> };

/** A folder's large title while it is typed, on every platform. It is saved when the focus, the field or the app goes. */
export function EditableCardTitleIOS({ isLightMode = false, titleStyle, ...props }: Props) {
  const { field, saveIfChanged, invitesTitle } = useCardTitle(props);
  const width = useListWidth() - Padding.SMALL;
  const faint = isLightMode ? Color.BLACK_50 : Color.WHITE_60;

  // The cleanup below is made once, at mount. Through the effect event it still calls the newest
  // `saveIfChanged`, and so the newest `save` of the owner.
  const saveAtLast = useEffectEvent(saveIfChanged);
  useOnLookingAway(saveIfChanged);
  useEffect(() => () => saveAtLast(), []);

  // This handler replaces the one that is spread from `field`, so it must call that too, or the
  // owner would not hear that the focus has gone.
  const handleBlur = () => {
    saveIfChanged();
    field.onBlur();
  };

  // An empty field shows the invitation as a text beneath it while it is not focused, and as its
  // placeholder while it is. The two conditions exclude each other, so the words never appear
  // twice.
  return (
    <View style={[styles.box, { width }]}>
      {invitesTitle && (
        <Text aria-hidden allowFontScaling={false} style={[styles.invitation, { color: faint }]}>
          {t('card.addTitle')}
        </Text>
      )}
      <TextField
        {...field}
        onBlur={handleBlur}
        placeholder={field.meta.active ? t('card.addTitle') : ''}
        placeholderTextColor={faint}
        selectionColor={isLightMode ? Color.DEFAULT_CURSOR_COLOR : Color.WHITE}
        submitBehavior="blurAndSubmit"
        allowFontScaling={false}
        autoCorrect={false}
        style={[styles.field, !isLightMode && styles.onDark, titleStyle]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { justifyContent: 'center' },
  invitation: { ...StyleSheet.absoluteFill, ...LARGE_TITLE },
  // Without Android's own padding, the title does not move when the editing begins.
  field: { ...LARGE_TITLE, padding: 0 },
  onDark: { color: Color.WHITE },
});
