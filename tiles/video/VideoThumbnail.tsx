/*
 * Shows one video in full: a player on top and a header with a back button, a title and a menu.
 * The card looked up in the store by `cardId` decides the title. If it is found, a tag leads to
 * its folder; otherwise a button offers to move the item, and a completed move closes the screen
 * through the same `hideModalScreen` as the back button.
 */
import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import type { ScreenNavigation } from '@/core/navigation/types';
import { RouteNames } from '@/core/routeNames';
import type { RootState } from '@/core/store/types';
import { getCardById } from '@/data/cards/selectors';
import type { ImmutablePion } from '@/data/records';
import { Tag } from '@/ui/buttons/Tag';
import { Back } from '@/ui/headers/Back';
import { MovePionButton } from '@/ui/headers/MovePionButton';
import { PionHeader } from '@/ui/headers/PionHeader';
import { usePageWidth } from '@/ui/layers/useFrame';
import { Player } from '@/ui/media/Player';
import { usePopup } from '@/ui/popups/context';
import { NAV_BAR_NEIGHT, Padding } from '@/ui/tokens';
import { YouTubePionBurger } from './YouTubePionBurger';

const SIDES = 39;

type Props = { pion: ImmutablePion; cardId?: string | null; navigation: Pick<ScreenNavigation, 'navigate'> };

/** The screen of one video, which starts at once. Show it with `showModalScreen`. */
export function VideoThumbnail({ pion, cardId, navigation }: Props) {
  const { hideModalScreen } = usePopup();
  const card = useSelector((state: RootState) => getCardById(state, cardId));
  const width = usePageWidth() - SIDES;
  // Without a url the player is left out, while the header still lets one go back, move or delete
  // the item.
  const url = pion.get('url');

  // Reached only through the tag, which is drawn when a card was found, so the route gets a real
  // id and title.
  const openFolder = () => {
    hideModalScreen();
    navigation.navigate(RouteNames.CARD, { id: card?.get('id'), title: card?.get('title') });
  };

  return (
    <View style={styles.screen}>
      {url ? <Player width={width} url={url} /> : null}
      <PionHeader
        left={<Back onPress={hideModalScreen} testID="YouTubePionOverlay.BackButton" />}
        title={
          card ? (
            <Tag tag={card} isHeaderTag onPress={openFolder} />
          ) : (
            <MovePionButton pion={pion} navigation={navigation} onMovePion={hideModalScreen} />
          )
        }
        right={<YouTubePionBurger pion={pion} />}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', paddingTop: NAV_BAR_NEIGHT + Padding.SMALL },
});
