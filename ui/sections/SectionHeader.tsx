/*
 * Draws the heading line of a section: icon, title, chevron and count, then an ellipsis and a link
 * where they are called for. Title and ellipsis get their press handlers from one helper, which
 * calls the caller's own handler if there is one and otherwise opens a popup menu. The menu's rows
 * are the caller's items, with a size slider put before them on request. Which parts can be
 * pressed follows from the props alone, as the header holds no state of its own.
 */
import type { ComponentProps } from 'react';
import {
  Animated,
  Image,
  type ImageSourcePropType,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native';
import { t } from '@/core/i18n/translate';
import { Touchable } from '@/ui/buttons/touchables/Touchable';
import { Ellipsis } from '@/ui/components/Ellipsis';
import { GlyphIcon } from '@/ui/icons/GlyphIcon';
import { AppIcons } from '@/ui/icons/registry';
import { usePopup } from '@/ui/popups/context';
import { type PionMenuItem, PopupType } from '@/ui/popups/types';
import { CENTRED, Color, FontStyle, Padding, rowType } from '@/ui/tokens';
import { SectionHeaderBadge } from './SectionHeaderBadge';

const ICON_SIZE = 24;
const CHEVRON_SIZE = 14;
/**
 * Widens the press area of the ellipsis to the right only, so that it takes no presses meant for
 * the title beside it.
 */
const AWAY_FROM_TITLE = { right: 14 };

type Section = { id: string; title: string; icon?: ImageSourcePropType };

type TitleProps = Omit<Section, 'id'> & {
  chevron?: boolean;
  /** Screens turn the chevron with it. */
  chevronStyle?: ComponentProps<typeof Animated.View>['style'];
  /**
   * Zero shows no badge, just like a missing count.
   */
  counter?: number;
};

type Props = Section &
  TitleProps & {
    /**
     * Applied after the header's own row style, so it can override it, for example to stop the row
     * from growing.
     */
    containerStyle?: StyleProp<ViewStyle>;
    /** On the title, in place of the menu. */
    onPress?: (section: Section) => void;
    /**
     * Enough by itself to make the title a button. It does not replace the menu, which belongs to
     * the short press.
     */
    onLongPress?: () => void;
    /** For a section that folds: what a screen reader says of it. */
    expanded?: boolean;
    /** On the ellipsis, in place of the menu. */
    onEllpsisPress?: (section: Section) => void;
    menuItems?: readonly PionMenuItem[];
    /** Begins the menu with the slider for the size of this section's tiles, in `homeId` and for `pionType`. */
    withChangePlateSizeOption?: boolean;
    homeId?: string;
    pionType?: string;
    /** A link at the right. */
    subtitle?: string;
    /**
     * Without it the link text still shows, but its button is disabled.
     */
    onSubtitlePress?: () => void;
  };

function SectionTitle({ title, icon, chevron, chevronStyle, counter }: TitleProps) {
  // A fragment adds no view, so these parts are laid out directly in the row of whichever parent
  // holds them, button or plain heading.
  return (
    <>
      {icon ? <Image aria-hidden source={icon} style={styles.icon} /> : null}
      <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.title}>
        {title}
      </Text>
      {chevron && (
        <Animated.View style={[styles.chevron, chevronStyle]}>
          <GlyphIcon name="chevron-down" size={CHEVRON_SIZE} color={Color.DEFAULT_BUTTON_TEXT_COLOR} />
        </Animated.View>
      )}
      {counter ? <SectionHeaderBadge counter={counter} /> : null}
    </>
  );
}

/**
 * The label is translated at each call, so it follows the language in use when the header renders.
 * The section, home and type travel with the row because the menu receives nothing else that names
 * them.
 */
const setSizeRow = ({ id, homeId, pionType }: Props): PionMenuItem => ({
  icon: AppIcons.SET_SIZE.free,
  label: t('quickStartScreen.customizeSections.setSize.title'),
  type: rowType.slider,
  testID: 'setSizeMenuAction',
  sectionId: id,
  homeId,
  pionType,
});

/** The first row of a section of a list, with the section's menu. */
export function SectionHeader(props: Props) {
  const {
    id,
    title,
    icon,
    menuItems = [],
    subtitle,
    onPress,
    onLongPress,
    onEllpsisPress,
    onSubtitlePress,
  } = props;
  const { showOverlay } = usePopup();
  // This list, not `menuItems`, decides whether the ellipsis shows. With only the size option it
  // has one row, while `menuItems` stays empty and the title stays a plain heading.
  const pickerItems = props.withChangePlateSizeOption ? [setSizeRow(props), ...menuItems] : menuItems;

  const pressWith = (handler: Props['onPress']) => () => {
    // The handler gets a fresh object with just these three fields, not the whole props.
    if (handler) return handler({ id, icon, title });
    // Reached when the title is a button only for its long press and there are no rows; an empty
    // menu must not open.
    if (!pickerItems.length) return;
    showOverlay({
      type: PopupType.PION_MENU,
      pickerItems,
      headerText: title,
      headerIcon: icon,
      withoutDelete: true,
    });
  };

  const { chevron, chevronStyle, counter } = props;
  const heading = <SectionTitle {...{ title, icon, chevron, chevronStyle, counter }} />;

  return (
    <View style={[styles.row, props.containerStyle]}>
      {onPress || onLongPress || menuItems.length ? (
        <Touchable
          feedback="none"
          aria-expanded={props.expanded}
          onPress={pressWith(onPress)}
          onLongPress={onLongPress}
          style={styles.row}
        >
          {heading}
        </Touchable>
      ) : (
        <View accessible role="heading" style={styles.row}>
          {heading}
        </View>
      )}
      {(onEllpsisPress || pickerItems.length > 0) && (
        <Touchable
          feedback="ripple"
          label={`${t('controls.menu')}: ${title}`}
          hitSlop={AWAY_FROM_TITLE}
          onPress={pressWith(onEllpsisPress)}
        >
          <Ellipsis ellipsisColor={Color.HEADER_ELLIPSIS} style={styles.ellipsis} />
        </Touchable>
      )}
      {subtitle ? (
        <Touchable
          feedback="ripple"
          disabled={!onSubtitlePress}
          onPress={onSubtitlePress}
          style={styles.link}
        >
          <Text style={styles.subtitle}>{subtitle}</Text>
        </Touchable>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { outlineOffset: 2, flexGrow: 1, flexShrink: 1, flexDirection: 'row', alignItems: 'center' },
  icon: { width: ICON_SIZE, height: ICON_SIZE, borderRadius: 4, marginRight: Padding.SMALL },
  title: { ...FontStyle.TITLE_NORMAL, flexShrink: 1, color: Color.BLACK() },
  chevron: { ...CENTRED, width: CHEVRON_SIZE, height: CHEVRON_SIZE, marginLeft: Padding.SMALL },
  ellipsis: { height: ICON_SIZE, paddingVertical: 0, marginLeft: Padding.SMALL },
  link: { marginLeft: Padding.SMALL },
  subtitle: { ...FontStyle.TEXT_NORMAL, color: Color.DEFAULT_BUTTON_TEXT_COLOR },
});
