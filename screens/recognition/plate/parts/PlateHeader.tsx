/*
 * Lays out the header of the plate screen from two independent choices. The middle depends on
 * whether the plate lies in a folder, the right side on whether a field is being typed. Nothing is
 * kept here: moves go into the route's parameters, and the end of typing and deletion go to the
 * callbacks of the screen.
 */
import { View } from 'react-native';
import type { ScreenNavigation } from '@/core/navigation/types';
import type { ImmutableCard, ImmutablePion } from '@/data/records';
import { KEEPS_TYPING } from '@/platform/input/focus';
import { Tag } from '@/ui/buttons/Tag';
import { Back } from '@/ui/headers/Back';
import { MovePionButton } from '@/ui/headers/MovePionButton';
import { openFolder } from '@/ui/headers/openFolder';
import { PionHeader } from '@/ui/headers/PionHeader';
import { EndTypingButton } from '../../page/EndTypingButton';
import { ReceiptPionBurger } from '../../page/ReceiptPionBurger';
import type { SheetState } from '../sheet/sheetState';
import type { PlateParams } from './usePlate';

type Props = {
  navigation: ScreenNavigation<'CaptureContentScreen'>;
  params: PlateParams;
  pion?: ImmutablePion | null;
  card?: ImmutableCard;
  photoUrl?: string;
  typing: SheetState['typing'];
  endTyping: (options: { isDone: boolean }) => void;
  onDelete: () => void;
};

/** The folder of the plate or the way into one, and its menu. While a field is typed, the end of that. */
export function PlateHeader({
  navigation,
  params,
  pion,
  card,
  photoUrl,
  typing,
  endTyping,
  onDelete,
}: Props) {
  // With a folder at hand its tag is shown. With an item but no folder, neither loaded nor named
  // in the route, there is the button that moves it. In the remaining cases the title stays empty.
  // A completed move sets cardId, which takes the button away even before the folder is loaded.
  const place = card ? (
    <Tag
      isHeaderTag
      tag={card}
      onPress={(folder) => openFolder(navigation, folder, params.fromSourceScreen)}
    />
  ) : (
    // A folder that is still being fetched is no reason to offer another.
    pion &&
    !params.cardId && (
      <MovePionButton
        pion={pion}
        navigation={navigation}
        onMovePionComplete={({ id }) => navigation.setParams({ cardId: id })}
      />
    )
  );

  // Ending an unchanged field passes isDone as false, so the sheet can tell leaving a field from
  // finishing it.
  return (
    <PionHeader
      title={place}
      left={<Back testID="ContentScreen.BackButton" onPress={navigation.goBack} />}
      right={
        typing ? (
          <View {...KEEPS_TYPING}>
            <EndTypingButton
              isChanged={typing.isChanged}
              onPress={() => endTyping({ isDone: typing.isChanged })}
            />
          </View>
        ) : (
          <ReceiptPionBurger pion={pion} currentPhotoUrl={photoUrl} onDelete={onDelete} />
        )
      }
    />
  );
}
