/*
 * Checks that the carousel follows a photo, not a page number, when the pages around it change.
 */
import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { toImmutable } from '@/core/immutable';
import type { StripPhoto } from '@/data/cards/pionSelectors';
import type { Card, ImmutableCard } from '@/data/records';
import { redrawScreen, renderScreen } from '@/tools/jest/popups';
import { CAPTURE_PLACEHOLDER_ID } from '../CapturePlaceholder';
import { Carousel } from './Carousel';

/**
 * Its cover is 'roof', so the carousel opens there and not at the first page.
 */
const card = toImmutable({ id: 'attic', image: { id: 'roof' } } as Card) as ImmutableCard;

/**
 * Every page draws its own id as text, and the camera page comes last, without a photo.
 */
const withPhotos = (...ids: string[]) => (
  <Carousel
    card={card}
    pages={[...ids, CAPTURE_PLACEHOLDER_ID].map((id) => ({
      key: id,
      photo: id === CAPTURE_PLACEHOLDER_ID ? undefined : ({ id } as StripPhoto),
      draw: () => <Text>{id}</Text>,
    }))}
    swipeable
    indicators={false}
  />
);

// The photo starts at index 1, moves to 0 when 'door' goes, and then to 2 when two others come
// before it.
test('the photo in view stays there when somebody deletes or adds one before it', () => {
  renderScreen(withPhotos('door', 'roof', 'stairs'));
  for (const photos of [
    ['roof', 'stairs'],
    ['door', 'window', 'roof'],
  ]) {
    redrawScreen(withPhotos(...photos));
    screen.getByText('roof');
  }
});
