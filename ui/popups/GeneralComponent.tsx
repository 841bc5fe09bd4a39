/*
 * Provides the sheet, the heading and the closing for a popup whose body and footer come from the
 * opener as render functions. A tap above the sheet or a low drag leads to `hideOverlay`, and no
 * result is passed back from here.
 */
import { StyleSheet, View } from 'react-native';
import { ProgressCircle } from '@/ui/components/ProgressCircle';
import { MODAL_ANIMATION_DURATION, Padding } from '@/ui/tokens';
import { usePopupBody } from './context';
import { belowBackdrop, PopupSheet, TALL_HEADING_HEIGHT } from './PopupSheet';
import { MessageHeading, MessageIcon } from './parts/headings';

/**
 * Used in the style and in the close line, so that the two change together.
 */
const PADDING = 4 * Padding.SMALL;
const SPINNER = 24;

/** An icon and a header over what the opener draws itself. */
export function GeneralComponent() {
  const popup = usePopupBody<'general'>();
  const { icon, headerText } = popup;

  // The two render functions are called as plain functions on each render. They are no components
  // of their own, so a hook inside them would belong to this component.
  return (
    <PopupSheet
      visible={popup.visible}
      onDismiss={popup.hideOverlay}
      closeLine={TALL_HEADING_HEIGHT + PADDING}
      closeDelay={MODAL_ANIMATION_DURATION}
      restOffset={belowBackdrop}
      label={headerText}
      style={styles.sheet}
      testID="GENERAL_POPUP"
    >
      <View style={styles.heading}>
        <MessageIcon icon={icon} iconStyle={popup.iconStyle}>
          {popup.loading && <ProgressCircle width={SPINNER} height={SPINNER} />}
        </MessageIcon>
        {icon || headerText ? <MessageHeading allowFontScaling={false}>{headerText}</MessageHeading> : null}
      </View>
      <View>{popup.renderContent?.()}</View>
      <View>{popup.renderFooter?.()}</View>
    </PopupSheet>
  );
}

const styles = StyleSheet.create({
  sheet: { paddingVertical: PADDING },
  heading: { alignItems: 'center', marginBottom: 2 * Padding.MEDIUM, paddingHorizontal: Padding.MEDIUM },
});
