import type { Services } from '../../context.ts';
import type { HomeRow } from '../../db/rows.ts';
import { refuse } from '../../errors.ts';
import { attachToHome } from '../../files/attach.ts';
import type { Operations } from '../../operations.ts';
import { arranged } from '../../order.ts';
import { homeChanged } from '../homes.ts';

// The cover and the pictures pinned behind it. Taking one down never deletes its file.

interface Pin {
  home?: string | null;
  image?: string | null;
}

interface Arrangement {
  homeId?: string | null;
  imageIds?: string[] | null;
  knownImageIds?: string[] | null;
}

const pinned = ({ db }: Services, homeId: string) =>
  db.list('SELECT file_id FROM home_images WHERE home_id = ? ORDER BY position', homeId);

function setPinned(services: Services, homeId: string, fileIds: string[]) {
  services.db.run('DELETE FROM home_images WHERE home_id = ?', homeId);
  services.db.run(
    'INSERT INTO home_images (home_id, file_id, position) SELECT ?, value, key FROM json_each(?)',
    homeId,
    [...new Set(fileIds)],
  );
  homeChanged(services, homeId);
}

/** Behind the others. */
export function pinPicture(services: Services, homeId: string, fileId: string) {
  attachToHome(services, fileId, homeId);
  setPinned(services, homeId, [...pinned(services, homeId), fileId]);
}

function setCover(services: Services, homeId: string, fileId: string | null) {
  if (fileId) attachToHome(services, fileId, homeId);
  services.db.update('homes', homeId, { image_id: fileId || null });
}

/** The cover that was there joins the pictures behind the new one. */
export function replaceCover(services: Services, { id, image_id: before }: HomeRow, fileId: string | null) {
  setCover(services, id, fileId);
  if (!fileId || !before || before === fileId) return;
  const others = [...pinned(services, id), before].filter((picture) => picture !== fileId);
  setPinned(services, id, others);
}

export const gallery: Operations = {
  'Mutation.addToHomeImages': {
    access: { home: 'home', file: 'image' },
    resolve({ home: id, image }: Pin, context) {
      const home = context.db.row('homes', id);
      if (!image) throw refuse(400, 'pictureNeeded');
      pinPicture(context, home.id, image);
      return home;
    },
  },

  'Mutation.deleteFromHomeImages': {
    access: { home: 'home', file: 'image?' },
    resolve({ home: id, image }: Pin, context) {
      const home = context.db.row('homes', id);
      const others = pinned(context, home.id).filter((fileId) => fileId !== image);
      setPinned(context, home.id, others);
      return home;
    },
  },

  /**
   * The first becomes the cover, unless it was the first before: then another member's choice stays. What they have added
   * meanwhile follows behind; what they took down stays down.
   */
  'Mutation.reorderHomeImages': {
    // Only compared with the pictures that the home shows.
    access: { home: 'homeId', checked: ['imageIds', 'knownImageIds'] },
    resolve({ homeId, imageIds, knownImageIds }: Arrangement, context) {
      const home = context.db.row('homes', homeId);
      const shown = [...(home.image_id ? [home.image_id] : []), ...pinned(context, home.id)];
      const order = arranged(shown, imageIds, knownImageIds);
      const hasSameFirst = knownImageIds && imageIds?.[0] === knownImageIds[0];
      const cover = (hasSameFirst && home.image_id) || order[0];
      setCover(context, home.id, cover ?? null);
      setPinned(
        context,
        home.id,
        order.filter((fileId) => fileId !== cover),
      );
      return true;
    },
  },
};
