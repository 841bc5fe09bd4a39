import { Map as ImmutableMap } from 'immutable';
import { type Insets, StyleSheet, View, type ViewStyle } from 'react-native';
import { useSelector } from 'react-redux';
import { ActivityTypes, type BadgeType, BadgeTypes } from '@/core/constants/lists';
import { PionTypes } from '@/core/constants/pions';
import { toImmutable, toPlain } from '@/core/immutable';
import { dispatch } from '@/core/store/storeRef';
import type { RootState } from '@/core/store/types';
import { activity } from '@/data/general/actions';
import { hasVorlaBadge } from '@/data/pionHelpers';
import { getHasCreatedByOthersPion } from '@/data/pions/selectors';
import type { Card, ImmutableCard, ImmutablePion, Pion, User } from '@/data/records';
import { Padding } from '@/ui/tokens';
import { isShown } from '../kinds/isShown';
import { Badge, type BadgeViewMode, getBadgeSize } from './Badge';
import { readTip } from './readTip';
import { updateCardPionsViewStatus, updatePionViewStatus } from './viewStatus';

export type BadgesProps = {
  /** A folder's badges. They count before those of `pion`, and those before the one of `suggestion`. */
  card?: Card | ImmutableCard | null;
  pion?: Pion | ImmutablePion | null;
  /** The folder in which `pion` lies. */
  cardId?: string | null;
  suggestion?: { title: string } | null;
  /** The suggestion's badge was pressed. */
  onClose?: () => void;
  /** Asks for the new badge on `pion`. */
  shouldShowNewBadge?: boolean;
  /** Where a folder's or a suggestion's badges sit: just outside the top left corner, unless given. */
  offsetStyle?: ViewStyle;
  mode?: BadgeViewMode;
};

type Mark = { type: BadgeType; createdBy?: User | null };

/** Only the field: a plain copy of a whole folder would cost a copy of all its items. */
const read = <Key extends keyof Card>(card: Card | ImmutableCard, key: Key) =>
  (ImmutableMap.isMap(card) ? toPlain(card.get(key)) : (card as Card)[key]) as Card[Key];

/** A folder's marks from left to right. The service's own items never count as somebody's. */
function getCardMarks(card: Card | ImmutableCard): Mark[] {
  const latest = read(card, 'latestUnreadPion');
  const isLatestFromVorla = latest ? hasVorlaBadge(toImmutable(latest)) : false;
  const isSet = (count?: number) => (count ?? 0) > 0;

  const marks: Mark[] = [];
  if (isSet(read(card, 'unreadVorlaCreatedPionsCount')) || isLatestFromVorla)
    marks.push({ type: BadgeTypes.VORLA });
  if (latest && !isLatestFromVorla) marks.push({ type: BadgeTypes.NEW, createdBy: latest.createdBy });
  if (isSet(read(card, 'actionPionsCount'))) marks.push({ type: BadgeTypes.ACTION });
  if (isSet(read(card, 'unreadTipPionsCount'))) marks.push({ type: BadgeTypes.TIP });
  return marks;
}

type RowProps = {
  id: string;
  marks: Mark[];
  mode?: BadgeViewMode;
  place: ViewStyle;
  reach?: Insets;
  onDismiss?: (id: string) => void;
};

/** Each badge lies half under the one before it. */
const BadgeRow = ({ id, marks, mode, place, reach, onDismiss }: RowProps) =>
  marks.length > 0 && (
    <View style={[styles.row, place]}>
      {marks.map(({ type, createdBy }, position) => (
        <Badge
          key={type}
          id={id}
          type={type}
          createdBy={createdBy}
          mode={mode}
          onDismiss={onDismiss}
          reach={reach}
          style={{ zIndex: marks.length - position, marginLeft: position && -getBadgeSize(mode) / 2 }}
          testID={`Badge#${type}#${id}`}
        />
      ))}
    </View>
  );

/** The badge lies on the corner of the item's menu button. */
const AWAY_FROM_MENU = { top: 10, right: 40 };

const dismissCard = (cardId: string) => void updateCardPionsViewStatus({ cardId });

function PionBadge({ pion, cardId, shouldShowNewBadge, mode }: BadgesProps & { pion: ImmutablePion }) {
  const isNew = useSelector((state: RootState) => getHasCreatedByOthersPion(state, pion));
  if (!isShown(pion)) return null;

  const dismiss = (id: string) => {
    updatePionViewStatus({ pion, cardId, badge: true });
    if (pion.get('type') === PionTypes.TIP) readTip(pion, cardId);
    if (shouldShowNewBadge) dispatch(activity.dismissActivityItem({ type: ActivityTypes.NEW, pionId: id }));
  };

  const marks: Mark[] = [];
  if (hasVorlaBadge(pion)) marks.push({ type: BadgeTypes.VORLA });
  else if (isNew || shouldShowNewBadge)
    marks.push({ type: BadgeTypes.NEW, createdBy: toPlain(pion.get('createdBy')) });

  return (
    <BadgeRow
      id={pion.get('id')}
      marks={marks}
      mode={mode}
      place={styles.inPionCorner}
      reach={AWAY_FROM_MENU}
      onDismiss={dismiss}
    />
  );
}

/** The small marks on a corner that say that something is new or waits. */
export function Badges(props: BadgesProps) {
  const { card, pion, suggestion, onClose, offsetStyle = styles.outsideCorner, mode } = props;
  if (card) {
    return (
      <BadgeRow
        id={read(card, 'id')}
        marks={getCardMarks(card)}
        mode={mode}
        place={offsetStyle}
        onDismiss={dismissCard}
      />
    );
  }
  if (pion) return <PionBadge {...props} pion={toImmutable<Pion>(pion as Pion)} />;
  if (!suggestion) return null;
  return (
    <BadgeRow
      id={suggestion.title}
      marks={[{ type: BadgeTypes.CLOSE }]}
      mode={mode}
      place={offsetStyle}
      onDismiss={onClose}
    />
  );
}

const styles = StyleSheet.create({
  row: { position: 'absolute', flexDirection: 'row', zIndex: 10, pointerEvents: 'box-none' },
  outsideCorner: { top: -Padding.SMALL, left: -Padding.SMALL },
  inPionCorner: { top: 0, right: Padding.TINY },
});
