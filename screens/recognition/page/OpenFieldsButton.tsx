/*
 * Draws a round white button that lies over the lower right corner of its parent and passes a
 * press on to onPress.
 */
import { StyleSheet } from 'react-native';
import { t } from '@/core/i18n/translate';
import { type DrawingProps, Outline } from '@/ui/icons/drawings/Drawing';
import { Color, Padding, relativeSize, ShadowStyles } from '@/ui/tokens';
import { SvgIconButton } from './SvgIconButton';

/**
 * The props come last, so an iconStyle given to SvgIconButton would override this size and colour.
 */
const Fields = (props: DrawingProps) => (
  <Outline name="fields" size={28} color={Color.DEFAULT_BUTTON_TEXT_COLOR} {...props} />
);

/** Brings the sheet with the screen's fields back, from the lower corner of the page. */
export const OpenFieldsButton = ({ onPress }: { onPress: () => void }) => (
  <SvgIconButton
    label={t('receiptContentScreen.manage')}
    source={Fields}
    onPress={onPress}
    containerStyle={styles.disc}
  />
);

const EDGE = relativeSize(3 * Padding.SMALL);
const SIZE = 6 * Padding.SMALL;

/**
 * The disc is placed absolutely and takes no room in the layout. Half of SIZE as radius makes the
 * square a circle.
 */
const styles = StyleSheet.create({
  disc: {
    ...ShadowStyles.SHADOW_STANDARD,
    position: 'absolute',
    right: EDGE,
    bottom: EDGE,
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: Color.WHITE,
  },
});
