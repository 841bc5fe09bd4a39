/** Stands in for `expo-image-manipulator`. It follows sizes only: every file is of one size, or "broken" by its address. */
import { File, Paths } from 'expo-file-system';
import type { Size } from '@/platform/pictures/images';

export const PICTURE_SIZE = { width: 3000, height: 4000 };
export const SaveFormat = { JPEG: 'jpeg' };

/** What would still take up the phone's memory. */
export const unreleased = new Set<object>();

function held<Thing extends object>(thing: Thing) {
  unreleased.add(thing);
  return Object.assign(thing, { release: () => void unreleased.delete(thing) });
}

let saved = 0;

/** A new file in the test's own file system. */
export function newFile(ending: string): string {
  const file = new File(Paths.cache, `${saved++}.${ending}`);
  file.create();
  file.write('content');
  return file.uri;
}

export const bitmapOf = ({ width, height }: Size) =>
  held({
    width,
    height,
    saveAsync: async () => ({
      uri: newFile('jpg'),
      width,
      height,
      base64: '/9j/',
    }),
  });

function manipulate(source: string | Size) {
  let size = typeof source === 'string' ? PICTURE_SIZE : source;
  function become(next: Size): object {
    size = next;
    return context;
  }
  const context = held({
    crop(part: Size & { originX: number; originY: number }) {
      const isInside = part.originX + part.width <= size.width && part.originY + part.height <= size.height;
      if (!isInside || part.originX < 0 || part.originY < 0) throw new Error('Invalid crop');
      return become(part);
    },
    resize: become,
    rotate: (degrees: number) => become(degrees % 180 ? { width: size.height, height: size.width } : size),
    async renderAsync() {
      if (typeof source === 'string' && source.includes('broken')) throw new Error('Loading bitmap failed');
      return bitmapOf(size);
    },
  });
  return context;
}

export const ImageManipulator = { manipulate };
