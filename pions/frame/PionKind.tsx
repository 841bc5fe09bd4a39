import { type ReactNode, useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';
import { requestAction } from '@/core/actions/toolkit';
import { Analytics } from '@/core/analytics/analytics';
import { ACTIONS, EVENTS } from '@/core/analytics/events';
import { isUploading } from '@/core/immutable';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import { dispatch, getState } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { MOVE_PION_DIRECTIONS, TABS } from '@/data/cards/actionTypes';
import { TOGGLE_JUST_CREATED } from '@/data/pions/actions';
import { isJustCreatedById } from '@/data/pions/selectors';
import type { ImmutablePion } from '@/data/records';
import { updatePionViewStatus } from '../status/viewStatus';
import { GenericPion, type GenericPionHandle, type GenericPionProps } from './GenericPion';
import { type FramedType, hasTitle, KIND_RULES } from './kindRules';
import { confirmDelete } from './parts/confirmDelete';
import { handlePressOptions } from './parts/inboxOptions';
import { getMenuItems, type Menu, type MenuActions } from './parts/menuItems';
import { getTestIds } from './parts/testIds';
import { savePion } from './savePion';
import type { PionPlacement } from './types';

type Direction = keyof typeof MOVE_PION_DIRECTIONS;

/** What a list gives a kind. The popup, the notification and the move screen give little more than `pion`. */
export type PionKindProps = PionPlacement &
  Pick<GenericPionProps, 'pion' | 'expanded' | 'toggleExpanded'> & {
    navigate?: ScreenNavigation['navigate'];
    /** Takes the place of the kind's own `open`. */
    onPress?: (pion: ImmutablePion) => void;
    /** The ends of the list, where an item moves one way only. */
    isFirst?: boolean;
    isLast?: boolean;
    /** Without it, nothing can be moved. */
    pionMove?: (pion: ImmutablePion, direction: Direction) => void;
    /** Folds the row away before the item is deleted. */
    onDismiss?: (pion: ImmutablePion) => Promise<unknown> | undefined;
    del?: () => void;
    testID?: string;
  };

/** What a kind adds. */
type OwnProps = Pick<
  GenericPionProps,
  'shouldBeExpandable' | 'collapseText' | 'isUploading' | 'hasNewPion' | 'onPressRightTitle'
> & {
  /** The kind's body. Whatever in it is to open the item takes the item's own press, so that it is counted once. */
  children: ReactNode | ((press: () => void) => ReactNode);
  /** Names its row of `KIND_RULES`. */
  type: FramedType;
  /** Opens the item's own screen. */
  open?: () => void;
  /** What the items of its menu do that not every kind has, such as `share`. */
  actions?: MenuActions;
  /** Counted with a press. Null does not count it. */
  pressFields?: Record<string, unknown> | null;
  /** Saved with a new title: an address that is being typed. */
  savedWithTitle?: Record<string, unknown>;
  /** Saves a new title, for a kind that shows that it is being saved, or has it in a form too. */
  save?: typeof savePion;
  /** Wraps the delete sequence, for a kind that has more to delete before or after it. */
  aroundDelete?: (sequence: () => Promise<void>) => Promise<void>;
};

function clearJustCreated(id: string) {
  if (isJustCreatedById(getState(), id)) dispatch(requestAction(TOGGLE_JUST_CREATED)({ id }));
}

/**
 * The frame with all that the kinds of items do alike: title, menu, moving, deleting, the badge and the inbox buttons.
 * A kind hands on what its list gave it, and adds its body as children.
 */
export function PionKind({
  children,
  type,
  open,
  actions,
  pressFields,
  savedWithTitle,
  save = savePion,
  aroundDelete = (sequence) => sequence(),
  navigate,
  onPress: onListPress,
  isFirst,
  isLast,
  pionMove,
  onDismiss,
  del,
  testID,
  ...frameProps
}: PionKindProps & OwnProps) {
  const { pion, card, fromActivity } = frameProps;
  const id = pion.get('id');
  const rules = KIND_RULES[type];

  const frame = useRef<GenericPionHandle>(null);
  const isJustCreated = useSelector((state: RootState) => isJustCreatedById(state, id));
  useEffect(() => () => clearJustCreated(id), [id]);

  const onPress = () => {
    if (pressFields !== null)
      void Analytics.logEvent(EVENTS.PION, { action: ACTIONS.PRESSED_ON_PION, type, ...pressFields });
    const cardId = pion.get('card');
    if (rules.isSeenByPress === 'anywhere' || (rules.isSeenByPress && cardId))
      updatePionViewStatus({ pion, cardId });
    if (onListPress) onListPress(pion);
    else open?.();
  };

  const onBlur = (title: string) => {
    const activityTab = rules.updatesInbox && fromActivity ? TABS.INBOX : undefined;
    return save(pion, { title, ...savedWithTitle }, activityTab);
  };

  const openMoveScreen = (mode?: { copyPion: true } | { saveFromInbox: true }) =>
    navigate?.(RouteNames.MOVE_PION, {
      pion,
      cardTitle: card?.get('title'),
      fromSourceScreen: getCurrentScreenName(),
      ...mode,
    });

  // Nothing here remembers the delete: if it fails, the list opens the row again and the item is as it was.
  const deleteSequence = async () => {
    await onDismiss?.(pion);
    del?.();
  };

  const handleEditTitle = () => frame.current?.editTitle();
  const moveUp = () => pionMove?.(pion, MOVE_PION_DIRECTIONS.UP);
  const moveDown = () => pionMove?.(pion, MOVE_PION_DIRECTIONS.DOWN);
  const copyPion = () => openMoveScreen({ copyPion: true });
  const handlePressSave = () => openMoveScreen({ saveFromInbox: true });
  const triggerDelete = () => confirmDelete(pion, rules, () => void aroundDelete(deleteSequence));
  const dismissBadge = () => updatePionViewStatus({ pion, cardId: pion.get('card'), badge: true });

  const menu: Menu = {
    pion,
    rules,
    actions: {
      title: handleEditTitle,
      up: isFirst || !pionMove ? undefined : moveUp,
      down: isLast || !pionMove ? undefined : moveDown,
      moveTo: () => openMoveScreen(),
      // A copy would never get what is still on its way.
      duplicate: frameProps.isUploading || isUploading(pion.get('file')) ? undefined : copyPion,
      delete: triggerDelete,
      ...actions,
    },
  };

  const testIds = getTestIds(type, id);

  return (
    <GenericPion
      // A list may reuse its row for another item, which must not take over a title that is being typed.
      key={id}
      ref={frame}
      onPressRightTitle={dismissBadge}
      {...frameProps}
      testID={testID ?? testIds.frame}
      inputTestID={testIds.titleField}
      menuItems={getMenuItems(menu, testIds.menu)}
      renderTitle={hasTitle(rules) ? undefined : () => null}
      renderContent={() => (typeof children === 'function' ? children(onPress) : children)}
      isJustCreated={isJustCreated}
      onPress={onPress}
      onEditPionTitle={() => clearJustCreated(id)}
      onBlurPionTitle={onBlur}
      onPressOptions={rules.hasInboxOptions ? () => handlePressOptions(menu) : undefined}
      onPressSave={rules.hasInboxOptions ? handlePressSave : undefined}
    />
  );
}
