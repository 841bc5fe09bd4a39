/*
 * Draws the markers of an item inside the common frame: a large snapshot, a count and, when
 * expanded, a grid with one thumbnail per marker. The list comes from `sceneNotes`, and the same
 * list feeds the cover, the count, the grid and sharing. Presses on the frame and on the
 * thumbnails meet in `navigateToARScreen`, which warns, or records the visit and navigates.
 * Whether the grid is open is local state, which the frame gets together with its toggle.
 */
import { useState } from 'react';
import { Image, LayoutAnimation, StyleSheet, Text, View } from 'react-native';
import { useSelector } from 'react-redux';
import { canPlaceNotes } from '@/core/config';
import { PionTypes } from '@/core/constants/pions';
import { t } from '@/core/i18n/translate';
import { toPlain } from '@/core/immutable';
import { getCurrentScreenName } from '@/core/navigation/NavigationService';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { sceneNotes } from '@/data/pions/sceneNotes';
import { getHasCreatedByOthersPion } from '@/data/pions/selectors';
import { ownState } from '@/pions/frame/ownState';
import { PionKind, type PionKindProps } from '@/pions/frame/PionKind';
import { addToRecent } from '@/pions/frame/recentEntry';
import { shareImages } from '@/ui/device/share';
import { CENTRED, Color, Padding, THUMBNAIL_SIZE, Typography } from '@/ui/tokens';
import { showLimitedARWarning } from './limitedWarning';
import { Thumbnail } from './Thumbnail';

const LARGE = { width: 148, height: 88 };
const SYMBOL = { width: 29, height: 33 };

/** Markers that somebody placed in a room: a snapshot of each. */
export const ARNotePion = ownState(function Markers(props: PionKindProps) {
  const { pion, card, navigate, onPress } = props;
  const hasNewPion = useSelector((state: RootState) => getHasCreatedByOthersPion(state, pion));
  // The hooks stand above the early return below: markers may come or go between renders, and
  // React needs the same hooks in the same order each time.
  const [expanded, setExpanded] = useState(false);

  const notes = sceneNotes(toPlain(pion));
  // The first marker that has a snapshot, not the first of the scene: of 'bare', 'tap', 'fuse' and
  // 'vent', where only 'tap' and 'vent' have one, it is 'tap'.
  const [first] = notes;
  if (!first) return null;

  const toggleExpanded = () => {
    // Must come before the state changes, since it animates the next layout.
    LayoutAnimation.easeInEaseOut();
    setExpanded(!expanded);
  };

  // With a note id it opens the carousel at that note, whether or not notes can be placed here.
  // Without one it needs `canPlaceNotes`, and otherwise returns before the item is recorded or a
  // screen opens. A thumbnail whose marker has no id takes this second way too.
  const navigateToARScreen = (noteId?: string | null) => {
    if (!noteId && !canPlaceNotes) return showLimitedARWarning();
    addToRecent({ pion, card });
    const folder = { cardId: pion.get('card'), title: card?.get('title') };
    const target = { ...folder, pion, fromSourceScreen: getCurrentScreenName() };
    if (noteId) navigate?.(RouteNames.AR_CAROUSEL, { ...target, id: pion.get('id'), noteId });
    else navigate?.(RouteNames.AR_NOTE, target);
  };

  // A missing url becomes an empty list, which `flatMap` drops: '/a', undefined and '/b' give
  // ['/a', '/b'].
  const share = () => void shareImages(notes.flatMap(({ image }) => image.url ?? []));

  // The props are spread first, so the names after them win over what the parent passed:
  // `onPressRightTitle` is taken away even if it was given.
  return (
    <View testID="PhotoPion">
      <PionKind
        {...props}
        type={PionTypes.AR_NOTE}
        open={navigateToARScreen}
        pressFields={onPress ? null : undefined}
        onPressRightTitle={undefined}
        hasNewPion={hasNewPion}
        expanded={expanded}
        toggleExpanded={toggleExpanded}
        shouldBeExpandable
        actions={{ share }}
      >
        <View style={styles.top}>
          <View style={styles.large}>
            <Thumbnail
              {...LARGE}
              uri={first.image.smallUrl}
              backgroundColor={first.image.averageColor}
              borderRadius={Padding.SMALL}
              onPress={() => navigateToARScreen()}
              testID={`ARNotePionBitThumbnail#${first.noteAnchorId}`}
            />
            <View style={styles.cover}>
              <Image aria-hidden source={require('@/src/images/arSymbol.png')} style={SYMBOL} />
            </View>
          </View>
          <Text style={styles.count}>
            {notes.length > 1 ? t('pion.ar.many', { count: notes.length }) : t('pion.ar.one')}
          </Text>
        </View>
        {expanded && (
          <View style={styles.grid}>
            {notes.map(({ noteAnchorId, image, caption }, index) => (
              <Thumbnail
                key={noteAnchorId ?? index}
                width={THUMBNAIL_SIZE}
                height={THUMBNAIL_SIZE}
                uri={image.smallUrl}
                backgroundColor={image.averageColor}
                caption={caption}
                onPress={() => navigateToARScreen(noteAnchorId)}
                testID={`ARNotePionThumbnail#${noteAnchorId}`}
              />
            ))}
          </View>
        )}
      </PionKind>
    </View>
  );
});

/**
 * `cover` lies over the large thumbnail and is drawn after it. Without `pointerEvents: 'none'` it
 * would catch the presses meant for the picture below.
 */
const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'flex-end' },
  large: { marginRight: 2 * Padding.SMALL },
  cover: {
    ...StyleSheet.absoluteFill,
    ...CENTRED,
    borderRadius: Padding.SMALL,
    backgroundColor: Color.BLACK_30,
    pointerEvents: 'none',
  },
  count: { ...Typography.PION_LINK_TEXT, color: Color.BLACK_80 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: Padding.SMALL, marginTop: 2 * Padding.SMALL },
});
