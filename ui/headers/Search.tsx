/*
 * Draws two buttons that look like a search field, one around a real but inert text input and one
 * around a plain text. Both hand every press to `openSearch`. The input is there for its look, so
 * touches, the tab key in a browser and screen readers are all led past it to the button around
 * it.
 */
import { StyleSheet, Text, TextInput, View } from 'react-native';
import { isWeb } from '@/core/config';
import { EMPTY_FUNCTION } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { ExpandedTouchable } from '@/ui/buttons/touchables/ExpandedTouchable';
import { ColorType, Tappable, WidthType } from '@/ui/buttons/touchables/Tappable';
import { GROWS_WITH_TEXT } from '@/ui/forms/inputs';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { CENTRED_ROW, Color, FontStyle, getHitSlopN, Padding, Typography } from '@/ui/tokens';

/**
 * The preview takes two small paddings off this, which leaves 2 * SMALL + TINY.
 */
const FIELD_HEIGHT = 4 * Padding.SMALL + Padding.TINY;

type Props = { openSearch: () => void };

const Magnifier = () => <GlyphIcon name="search" size={16} color={Color.WHITE} style={styles.magnifier} />;

/** Looks like a search field, but never holds text: the searching is done on the screen that it opens. */
export function Search({ openSearch }: Props) {
  // Serves as the label of the button and as the placeholder. The input is hidden from screen
  // readers, so the words are not read out twice.
  const text = t('tagging.searchTagGroupLabel');
  // The input's wrapper lets touches through to the `Tappable`. Should the input get the focus in
  // some other way, `onFocus` opens the search as well. The fixed empty `value` with a change
  // handler that does nothing keeps typed text from staying.
  return (
    <View style={styles.row}>
      <Tappable
        label={text}
        widthType={WidthType.WIDE}
        colorType={ColorType.BRIGHT}
        blurAmount={2}
        onPress={openSearch}
        touchableContainerStyle={styles.filling}
        style={styles.field}
      >
        <Magnifier />
        <View aria-hidden style={styles.untouchable}>
          <TextInput
            testID="SearchField"
            value=""
            onChangeText={EMPTY_FUNCTION}
            onFocus={openSearch}
            tabIndex={isWeb ? -1 : undefined}
            placeholder={text}
            placeholderTextColor={Color.WHITE_80}
            selectionColor={Color.DEFAULT_CURSOR_COLOR}
            autoCorrect={false}
            spellCheck={false}
            allowFontScaling={false}
            style={styles.input}
          />
        </View>
      </Tappable>
    </View>
  );
}

/** The same as a plain text. */
export function SearchPreview({ openSearch }: Props) {
  return (
    <View style={styles.row}>
      <ExpandedTouchable
        hitSlop={getHitSlopN(5)}
        onPress={openSearch}
        touchContainerStyle={styles.filling}
        style={[styles.field, styles.preview]}
      >
        <Magnifier />
        <Text allowFontScaling={false} style={styles.text}>
          {t('tagging.searchTagGroupLabel')}
        </Text>
      </ExpandedTouchable>
    </View>
  );
}

/**
 * `preview` must follow `field` in the style list, because both set a height and the later one
 * wins.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 1, flexDirection: 'row', alignItems: 'center' },
  filling: { flexGrow: 1, flexShrink: 1 },
  field: { ...CENTRED_ROW, height: FIELD_HEIGHT, borderRadius: Padding.SMALL },
  preview: { height: FIELD_HEIGHT - 2 * Padding.SMALL },
  magnifier: { marginHorizontal: Padding.SMALL, marginBottom: 3 },
  untouchable: { flexShrink: 1, pointerEvents: 'none' },
  input: { ...Typography.SEARCH_INPUT_TEXT, ...GROWS_WITH_TEXT, padding: 0 },
  text: { ...FontStyle.CARD_TITLE_NORMAL, color: Color.WHITE, textAlign: 'center' },
});
