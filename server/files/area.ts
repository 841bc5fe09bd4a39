/*
 * Holds the mutations that create, join, edit, delete and turn stored files, with the background
 * jobs and daily work that go with them. New bytes are received, joined or turned first, which
 * takes time, and only then does `commitFiles` get a callback that writes the row without waiting.
 * Edits and deletions have no bytes to prepare and work on the row at once. A change to an
 * existing file ends in `touchPion`, so that the pion it lies in is renewed too. Order matters
 * where a later step needs what an earlier one wrote, or would remove.
 */
import type { Context } from '../context.ts';
import type { FileRow } from '../db/rows.ts';
import { isDoneAgain } from '../doneBefore.ts';
import { refuse } from '../errors.ts';
import { joinFields } from '../joining/fields.ts';
import type { Area } from '../operations.ts';
import { refreshPion } from '../pions/announce.ts';
import { renumberFiles, takeNotePictures } from '../pions/contents.ts';
import { readLater } from '../recognition/words.ts';
import { json } from '../related.ts';
import { atMost } from '../threads.ts';
import { refreshCovers } from './covers.ts';
import { readDocument } from './documentText.ts';
import { FILE_TYPES, types } from './objects.ts';
import { joinPages } from './parts/joinPages.ts';
import { mergeNotes, pageAnnotations, sceneNotes } from './parts/notes.ts';
import { decodeStoredHeic, decodeStoredHeicsLater } from './parts/storedHeic.ts';
import { turn } from './parts/turn.ts';
import { removeUnusedDaily } from './parts/unused.ts';
import { receiveFile, type Sent } from './receive.ts';
import type { Upload } from './store.ts';
import { addFile, commitFiles, prepareFile } from './storeFile.ts';

type Named = { id?: string | null };

/**
 * Shared by creating and changing. In a change, annotations or notes that are left out stay
 * undefined, while null is taken as an empty list.
 */
interface Written {
  caption?: string | null;
  description?: string | null;
  recordedDate?: string | null;
  notes?: unknown;
  annotations?: unknown;
  /** Of a change: what its texts, annotations and notes said before this person typed. */
  replaces?: unknown;
}

/** The pion that a file lies in has changed with it. */
function touchPion(context: Context, { pion_id }: FileRow) {
  // A file that lies in no pion has no row to stamp.
  if (!pion_id) return;
  // The time is written before the row is read again, so that `refreshPion` gets the pion with its
  // new time.
  context.db.update('pions', pion_id, { updated_at: context.now().toISOString() });
  refreshPion(context, context.db.row('pions', pion_id));
}

/** Two quick presses make half a turn: the second starts from the result of the first. */
const oneTurnAtATime = atMost(1);

export const files: Area = {
  operations: {
    'Mutation.createFile': {
      access: { checked: 'notes' }, // by `sceneNotes`
      async perform({ caption, recordedDate, notes: given, ...sent }: Sent & Written, context) {
        // Only the map of a room, which comes with its notes, may be bytes that the server does not understand.
        const notes = given ? sceneNotes(context, given) : undefined;
        const file = await receiveFile(context, sent, notes ? undefined : ['image', 'pdf', 'video']);
        const { db, userId: owner_id, idempotencyKey: creation_key } = context;
        const details = { owner_id, creation_key, caption, recorded_date: recordedDate, notes };
        return commitFiles(context, [file], () => {
          // Looked up within the commit, just before a row would be added. A request without a key
          // matches nothing here, since a comparison with NULL is never true in SQL, and so it
          // adds a file.
          const before = 'SELECT * FROM files WHERE owner_id = ? AND creation_key = ?';
          // Only the answer to it was lost.
          return db.get<FileRow>(before, owner_id, creation_key) ?? addFile(context, file, details);
        });
      },
    },

    'Mutation.createPDF': {
      access: 'session',
      async perform({ upload }: { upload?: (Upload | null)[] | null }, context) {
        if (!upload?.length || !upload.every((page) => page !== null))
          throw refuse(400, 'missing', undefined, { what: 'upload' });
        // `joinPages` fills this with the places of the pictures it could not read. Below, each
        // place is turned into the name of its upload: of three pages with the second unreadable,
        // [1] becomes the name of `upload[1]`.
        const unread: number[] = [];
        const document = await joinPages(
          upload.map(({ path }) => path),
          unread,
        );
        // The app tells the person which pictures are missing.
        const payload = { scanned: true, unread: unread.map((place) => upload[place]?.name) };
        const file = await prepareFile(context, document, { name: 'scan.pdf' });
        return commitFiles(context, [file], () =>
          addFile(context, file, { owner_id: context.userId, payload }),
        );
      },
    },

    'Mutation.updateFile': {
      access: { file: 'id', checked: 'notes' }, // by `sceneNotes`
      resolve({ id, caption, description, annotations, notes, replaces }: Named & Written, context) {
        const { db, now } = context;
        const file = db.row('files', id);
        // Asking also remembers the change, so this stands before the update and is asked once. A
        // repeat gets the file as it is now, and its words are not joined in a second time.
        if (isDoneAgain(context, file.id, replaces)) return file;
        const written = {
          caption,
          description,
          annotations: annotations === undefined ? undefined : pageAnnotations(annotations ?? []),
        };
        db.update('files', file.id, {
          ...joinFields({ ...file, annotations: json(file, 'annotations') }, written, replaces),
          notes:
            notes === undefined
              ? undefined
              : mergeNotes(json(file, 'notes') ?? [], sceneNotes(context, notes ?? []), replaces),
          updated_at: now().toISOString(),
        });
        // Read again, because the pictures of the notes and the pion must be handled by what was
        // stored, after joining, and not by what was sent.
        const changed = db.row('files', id);
        takeNotePictures(db, changed);
        touchPion(context, changed);
        return changed;
      },
    },

    'Mutation.deleteFile': {
      access: { file: 'id?' },
      resolve({ id }: Named, context) {
        if (!id) return true; // gone already, which is what was asked for
        // Read before it is deleted: the renumbering and the pion below still need its `pion_id`.
        const file = context.db.row('files', id);
        // Before the deletion, because covers are found by the id of the file that they show.
        refreshCovers(context, [id]);
        context.db.run('DELETE FROM files WHERE id = ?', id);
        renumberFiles(context.db, file.pion_id);
        touchPion(context, file);
        return true;
      },
    },

    'Mutation.rotateImage': {
      access: { file: 'id' },
      perform: ({ id }: Named, context) =>
        oneTurnAtATime(async () => {
          const { db, now } = context;
          // Read inside the queue. Read outside, two presses would both start from the same
          // picture, and the second turn would be lost.
          const file = db.row('files', id);
          if (file.kind !== 'image') throw refuse(400, 'badFile');
          const turned = await turn(context.files, file);
          return commitFiles(context, [turned], () => {
            // What `turn` gave replaces the matching columns, among them the key, so the row
            // points at the new bytes from here on.
            db.update('files', file.id, { ...turned, updated_at: now().toISOString() });
            const changed = db.row('files', id);
            // Its words no longer stand where they stood.
            if (db.run('DELETE FROM file_words WHERE file_id = ?', id) > 0) readLater(context, [changed]);
            refreshCovers(context, [file.id]);
            touchPion(context, changed);
            return changed;
          });
        }),
    },
  },
  types,
  rowTypes: { files: ({ kind }) => FILE_TYPES[kind] },
  jobs: {
    readDocument: { lane: 'documents', run: readDocument },
    // Left by a migration.
    readStoredDocument: { lane: 'catchingUp', run: readDocument },
    decodeStoredHeic: { lane: 'catchingUp', run: decodeStoredHeic },
  },
  start(services) {
    decodeStoredHeicsLater(services);
    return removeUnusedDaily(services);
  },
};
