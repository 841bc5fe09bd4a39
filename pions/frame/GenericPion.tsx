/*
 * Draws the frame around an item's body and runs what belongs to it: editing the title, the menu,
 * the lock during a conversion and the expander. The props go on nearly whole to the header, the
 * menu popup and the recent entries, while the body comes from `renderContent`. The title's edit
 * state lives here, is mirrored in the store while it lasts, and hands its result to
 * `onBlurPionTitle`. A press ends that edit before it opens the item.
 */
import { type ReactNode, type Ref, useEffect, useImperativeHandle } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SaveOutcome } from '@/core/alerts/saveWithRetry';
import { ACTIONS } from '@/core/analytics/events';
import { EMPTY_ARRAY, EMPTY_FUNCTION } from '@/core/constants/empty';
import { t } from '@/core/i18n/translate';
import { dispatch } from '@/core/store/storeRef';
import { editingTitle } from '@/data/pions/actions';
import type { ImmutablePion } from '@/data/records';
import { buttonsStyle, HorizontalButtons } from '@/ui/buttons/decisionButtons';
import { HapticFeedback } from '@/ui/device/haptics';
import { useEditing } from '@/ui/hooks/useEditing';
import { useOnChange } from '@/ui/hooks/useOnChange';
import { OUT_OF_REACH } from '@/ui/layers/Unreachable';
import { usePopup } from '@/ui/popups/context';
import type { PionMenuItem } from '@/ui/popups/types';
import { PionsStyles } from '@/ui/tokens';
import { AnimatedPion } from './AnimatedPion';
import { genericStyles } from './genericStyles';
import { logOpenPionMenu, logPionMenuOptionPressed } from './menuAnalytics';
import { PionMenu } from './PionMenu';
import { Expander } from './parts/Expander';
import { FrameHeader } from './parts/FrameHeader';
import { isInActivityInbox } from './parts/headerRules';
import { LockPionOverlay } from './parts/LockPionOverlay';
import { menuPopup } from './parts/menuPopup';
import { TitleRow } from './parts/TitleRow';
import { useConversion } from './parts/useConversion';
import { getPionTypeName } from './pionTexts';
import { addToRecent } from './recentEntry';
import type { PionPlacement } from './types';

/**
 * Lets the owner start the edit from outside, as `PionKind` does for its menu, because the edit
 * state is held in the frame.
 */
export type GenericPionHandle = { editTitle: () => void };

export type GenericPionProps = PionPlacement & {
  pion: ImmutablePion;
  /** The kind's body. */
  renderContent: () => ReactNode;
  /** Draws the title row in place of the editable title. */
  renderTitle?: () => ReactNode;
  /** The item that deletes is the last. */
  menuItems?: readonly PionMenuItem[];
  shouldBeExpandable?: boolean;
  /**
   * Held by the owner: the frame only shows it and calls `toggleExpanded`.
   */
  expanded?: boolean;
  collapseText?: string;
  isJustCreated?: boolean;
  isUploading?: boolean;
  /** Another member added it, and it is unread. */
  hasNewPion?: boolean;
  onPress: () => void;
  /**
   * Called before the edit starts, however it was started.
   */
  onEditPionTitle?: () => void;
  /** Gets the title when an edit that changed it has ended. */
  onBlurPionTitle: (title: string) => Promise<SaveOutcome>;
  onPressRightTitle?: () => void;
  onPressOptions?: () => void;
  onPressSave?: () => void;
  toggleExpanded?: () => void;
  testID: string;
  inputTestID?: string;
  ref?: Ref<GenericPionHandle>;
};

/**
 * Later styles win. A selected item is therefore raised even over the caller's `shadowsStyle` and
 * during a conversion, while the raised look of the inbox is dropped as long as it converts.
 */
const shadowOf = (
  { isActivityInboxTab, isSelected, style, shadowsStyle }: PionPlacement,
  isConverting: boolean,
) => [
  PionsStyles.container,
  isConverting ? PionsStyles.platePassive : PionsStyles.shadowsPlateNormal,
  isActivityInboxTab && !isConverting && PionsStyles.shadowsPlateElevated,
  style,
  shadowsStyle,
  isSelected && PionsStyles.shadowsPlateElevated,
];

const InboxButtons = ({
  onPressOptions = EMPTY_FUNCTION,
  onPressSave = EMPTY_FUNCTION,
}: GenericPionProps) => (
  <HorizontalButtons
    declineTitle={t('pion.options')}
    onDismiss={onPressOptions}
    acceptTitle={t('pion.save')}
    onPress={onPressSave}
    containerStyle={buttonsStyle.buttonsContainer}
    declineStyle={buttonsStyle.declineContainer}
    declineText={buttonsStyle.declineText}
  />
);

/** Tells the store that the title is being edited, for what a kind draws beside the frame. */
function useEditingMark(id: string, isEditing: boolean) {
  // The cleanup runs when the edit ends, and also when the row unmounts or gets another id. So
  // each `start` is followed by a `finish` with the same id, and no mark is left behind by a row
  // that has gone.
  useEffect(() => {
    if (!isEditing) return;
    dispatch(editingTitle.start({ id }));
    return () => void dispatch(editingTitle.finish({ id }));
  }, [id, isEditing]);
}

/** The frame that every kind of item is drawn in: header, title, body, and what the list adds below. */
export function GenericPion({ ref, ...props }: GenericPionProps) {
  const { pion, menuItems = EMPTY_ARRAY, expanded = false, usePionBodyContainer = true } = props;
  const type = pion.get('type');

  const { showOverlay } = usePopup();
  const title = useEditing(pion.get('title'), {
    id: `title of ${pion.get('id')}`,
    onSave: props.onBlurPionTitle,
  });
  const { isConverting, isLocked, cancelDocumentConvertation } = useConversion(pion);
  useEditingMark(pion.get('id'), title.editing);
  // Only unfolding counts as a use of the item. Folding it up adds nothing.
  useOnChange(expanded, () => expanded && addToRecent(props));

  // The header, a long press on the title and the owner's handle all come through here, so a long
  // press is logged as the menu option too.
  const editTitle = () => {
    logPionMenuOptionPressed(type, ACTIONS.EDIT_TITLE);
    props.onEditPionTitle?.();
    HapticFeedback.trigger('impactLight');
    title.start();
  };
  // Without a dependency list the handle is renewed after each render, so it calls the `editTitle`
  // that belongs to the current props.
  useImperativeHandle(ref, () => ({ editTitle }));

  // The header's `onSelect` and the title row use this too, so they end the edit in the same way.
  const onPress = () => {
    // A press leaves the field only after the item has opened, which would lack the title.
    title.finish();
    props.onPress();
  };

  const openMenu = () => {
    logOpenPionMenu(type);
    addToRecent(props);
    showOverlay(menuPopup(props, menuItems));
  };

  // Decides two things that must agree: whether the buttons are drawn, and whether the body gets
  // the bottom margin that it needs when nothing follows it.
  const hasButtons = isInActivityInbox(props);

  // A locked item loses its press, its body is put out of reach, and the overlay with the way to
  // cancel comes last, on top of the rest. The header lies outside that body and learns of the
  // lock through `facts`. In the label, empty parts are dropped, so an item without a title is
  // called by its type alone, with no stray comma.
  return (
    <AnimatedPion
      label={[getPionTypeName(type), title.text].filter(Boolean).join(', ')}
      testID={props.testID}
      type={type}
      onPress={isLocked ? undefined : onPress}
      shouldBeHighlighted={props.shouldBeHighlighted}
      shadowStyle={shadowOf(props, isConverting)}
      style={[genericStyles.pionContainer, props.containerStyle]}
    >
      <FrameHeader
        facts={{ ...props, isLocked }}
        menu={<PionMenu renderCustomMenu={openMenu} testID="Pions.GenericPion.BrandPionMenu" />}
        onSelect={onPress}
        onEditTitle={editTitle}
        onPressRightTitle={props.onPressRightTitle}
      />
      <View
        {...(isLocked && OUT_OF_REACH)}
        style={[
          genericStyles.pionBodyPadding,
          usePionBodyContainer && genericStyles.pionBodyContainer,
          props.contentContainerStyle,
        ]}
      >
        {props.renderTitle ? (
          props.renderTitle()
        ) : (
          <TitleRow
            title={title}
            onPress={onPress}
            onLongPress={editTitle}
            style={props.titleWrapperStyle}
            testID={props.inputTestID ?? 'InputId'}
          />
        )}
        <View style={!hasButtons && styles.lastInBody}>{props.renderContent()}</View>
        {hasButtons && <InboxButtons {...props} />}
      </View>
      {props.shouldBeExpandable && (
        <Expander expanded={expanded} collapseText={props.collapseText} onPress={props.toggleExpanded} />
      )}
      {isLocked && <LockPionOverlay cancelAction={cancelDocumentConvertation} />}
    </AnimatedPion>
  );
}

const styles = StyleSheet.create({ lastInBody: { marginBottom: 13 } });
