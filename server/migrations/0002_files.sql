-- A stored file: its bytes lie in DATA_DIR/files/<key>/, which is also the secret in its address.
-- It belongs to its uploader until home_id is set; putting it into a pion sets that by itself.
CREATE TABLE files (
  row INTEGER PRIMARY KEY,
  id TEXT NOT NULL UNIQUE,
  key TEXT NOT NULL UNIQUE,
  kind TEXT NOT NULL CHECK (kind IN ('image', 'pdf', 'video', 'scene')),
  home_id TEXT REFERENCES homes (id) ON DELETE CASCADE,
  owner_id TEXT REFERENCES users (id) ON DELETE SET NULL,
  pion_id TEXT REFERENCES pions (id) ON DELETE CASCADE,   -- the pion it lies in; a file lies in one only
  position INTEGER NOT NULL DEFAULT 0,                    -- its place there
  released INTEGER NOT NULL DEFAULT 0,                    -- taken out of its pion; kept a while in case it comes back
  parent_id TEXT REFERENCES files (id) ON DELETE CASCADE, -- the document that this picture is a page of
  page INTEGER,                                           -- from 1
  name TEXT,                                              -- as uploaded, letter for letter
  original TEXT NOT NULL,                                 -- name of the original inside the folder, with its true extension
  mime TEXT NOT NULL,
  size INTEGER NOT NULL,
  md5 TEXT,
  width INTEGER,
  height INTEGER,
  average_color TEXT,
  sizes TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(sizes)), -- {tiny, small, medium, large: {name, width, height}}
  status TEXT,                                            -- 'pending' until its sizes exist
  pages INTEGER,                                          -- of a document
  duration REAL,                                          -- of a video, in seconds
  recorded_date TEXT,
  caption TEXT,
  description TEXT,
  notes TEXT CHECK (notes IS NULL OR json_valid(notes)),  -- of a scene
  annotations TEXT CHECK (annotations IS NULL OR json_valid(annotations)), -- of a document
  payload TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(payload)), -- whatever else an answer must carry
  created_at TEXT NOT NULL,
  updated_at TEXT NOT NULL
) STRICT;
CREATE INDEX files_pion ON files (pion_id, position);
CREATE INDEX files_parent ON files (parent_id, page) WHERE parent_id IS NOT NULL;
CREATE INDEX files_home ON files (home_id, kind);
CREATE INDEX files_free ON files (owner_id, created_at) WHERE home_id IS NULL;

-- Recognised words, apart from the files so that lists stay light.
CREATE TABLE file_words (
  file_id TEXT PRIMARY KEY REFERENCES files (id) ON DELETE CASCADE,
  words TEXT NOT NULL CHECK (json_valid(words)),   -- [{DetectedText, Geometry}]
  text TEXT NOT NULL                               -- the same as plain text, for the search
) STRICT;

-- Folders of files/ that must go: of deleted files, and of writes that never got their row.
CREATE TABLE discarded (
  key TEXT PRIMARY KEY,
  remove_at TEXT NOT NULL
) STRICT, WITHOUT ROWID;

CREATE TRIGGER files_added AFTER INSERT ON files BEGIN
  DELETE FROM discarded WHERE key = NEW.key;
END;
CREATE TRIGGER files_deleted AFTER DELETE ON files BEGIN
  INSERT OR REPLACE INTO discarded (key, remove_at) VALUES (OLD.key, strftime('%Y-%m-%dT%H:%M:%fZ', 'now'));
END;
CREATE TRIGGER files_remade AFTER UPDATE OF key ON files WHEN NEW.key <> OLD.key BEGIN
  DELETE FROM discarded WHERE key = NEW.key;
  INSERT OR REPLACE INTO discarded (key, remove_at) VALUES (OLD.key, strftime('%Y-%m-%dT%H:%M:%fZ', 'now'));
END;

-- A file is in the home of its pion, a page in the home of its document.
CREATE TRIGGER files_added_to_pion AFTER INSERT ON files WHEN NEW.pion_id IS NOT NULL BEGIN
  UPDATE files SET home_id = (SELECT home_id FROM pions WHERE id = NEW.pion_id) WHERE id = NEW.id;
END;
CREATE TRIGGER files_put_into_pion AFTER UPDATE OF pion_id ON files WHEN NEW.pion_id IS NOT NULL BEGIN
  UPDATE files SET home_id = (SELECT home_id FROM pions WHERE id = NEW.pion_id) WHERE id = NEW.id;
END;
CREATE TRIGGER files_moved AFTER UPDATE OF home_id ON files WHEN NEW.home_id IS NOT OLD.home_id BEGIN
  UPDATE files SET home_id = NEW.home_id WHERE parent_id = NEW.id;
  -- The home that it has left shows it no more.
  UPDATE cards SET image_id = NULL WHERE image_id = NEW.id AND home_id = OLD.home_id;
  UPDATE homes SET image_id = NULL WHERE id = OLD.home_id AND image_id = NEW.id;
  DELETE FROM home_images WHERE home_id = OLD.home_id AND file_id = NEW.id;
END;
-- A home shows only its own pictures: one that moves away with its folder leaves the cover and the gallery.
CREATE TRIGGER files_left_gallery AFTER UPDATE OF home_id ON files WHEN NEW.home_id IS NOT OLD.home_id BEGIN
  DELETE FROM home_images WHERE file_id = NEW.id AND home_id = OLD.home_id;
  UPDATE homes SET image_id = NULL WHERE id = OLD.home_id AND image_id = NEW.id;
  UPDATE users SET image_id = NULL WHERE image_id = NEW.id; -- a portrait would lead people of other homes into this one
END;
CREATE TRIGGER files_page_added AFTER INSERT ON files WHEN NEW.parent_id IS NOT NULL BEGIN
  UPDATE files SET home_id = (SELECT home_id FROM files WHERE id = NEW.parent_id) WHERE id = NEW.id;
END;
