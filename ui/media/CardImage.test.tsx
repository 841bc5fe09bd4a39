/*
 * Renders `CardImage` with each source of a picture and checks the shape of the box and the
 * address shown. The mocked probes know one measurable image, `tall`, and one existing drawing,
 * `drawing`.
 */
import { act, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { CachedImage } from '@/ui/components/CachedImage';
import { IMAGE_SIZES } from '@/ui/looks/cardLayout';
import { CardImage } from './CardImage';

jest.mock('@/ui/icons/remoteImages', () => ({
  getImageSize: async (uri: string) =>
    uri === 'tall' ? { width: 70, height: 100 } : Promise.reject(new Error('gone')),
  checkSVGExist: async (uri: string) => uri === 'drawing',
}));

// In the first row the given 800 by 400 wins over the upright size a probe would find. A failed
// measurement costs only the shape: `gone` is still shown, in a square.
test.each<[ComponentProps<typeof CardImage>, keyof typeof IMAGE_SIZES, string | undefined]>([
  [{ imageUrl: 'tall', imageWidth: 800, imageHeight: 400 }, 'LANDSCAPE', 'tall'],
  [{ imageUrl: 'tall', placeholder: 'drawing' }, 'PORTRAIT', 'tall'],
  [{ imageUrl: 'gone' }, 'SQUARE', 'gone'],
  [{ placeholder: 'drawing' }, 'SQUARE', 'drawing'],
  [{ placeholder: 'gone' }, 'SQUARE', undefined],
  [{ imageUrl: 'tall', isDocument: true }, 'PORTRAIT', 'tall'],
  [{ placeholder: 'drawing', isDocument: true }, 'SQUARE', 'drawing'],
])('%j is a %s box with the picture %s', async (props, shape, uri) => {
  render(<CardImage {...props} />);
  // Lets the probes' promises settle, as the first render has no measured size yet.
  await act(async () => {});
  expect(screen.root).toHaveStyle(IMAGE_SIZES[shape]);
  expect(screen.UNSAFE_queryByType(CachedImage)?.props.source.uri).toBe(uri);
});
