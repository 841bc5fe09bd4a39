-- The tables as they are now. `npm run schema` writes this file from the migrations, which tell more of what came later.
-- Times are ISO 8601 text in UTC, ids are random text, yes and no are 1 and 0.

CREATE TABLE migrations (name TEXT PRIMARY KEY, applied_at TEXT NOT NULL) STRICT;

CREATE TABLE users (
  id TEXT PRIMARY KEY,
  email TEXT NOT NULL UNIQUE CHECK (email = lower(email)),
  email_confirmed INTEGER NOT NULL DEFAULT 0,
  password_hash TEXT,                              -- none: signs in through a provider only
  first_name TEXT,
  last_name TEXT,
  role INTEGER NOT NULL DEFAULT 1,                 -- 1 user, 2 developer, 3 helper, 4 administrator, 5 super administrator
  source TEXT,
  language TEXT NOT NULL DEFAULT 'en' CHECK (language IN ('en', 'sv')),
  accept_terms INTEGER NOT NULL DEFAULT 0,
  accept_privacy INTEGER NOT NULL DEFAULT 0,
  settings TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(settings)), -- a missing key counts as on
  image_id TEXT REFERENCES files (id) ON DELETE SET NULL,
  blocked INTEGER NOT NULL DEFAULT 0,
  created_at TEXT NOT NULL
) STRICT;
CREATE INDEX users_image ON users (image_id) WHERE image_id IS NOT NULL;

-- Sign-in through somebody else: the provider's own id of the person.
CREATE TABLE providers (
  provider TEXT NOT NULL CHECK (provider IN ('google', 'facebook', 'apple')),
  subject TEXT NOT NULL,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  PRIMARY KEY (provider, subject)
) STRICT, WITHOUT ROWID;
CREATE INDEX providers_user ON providers (user_id);

-- A session lives as long as its row. Only the hash of its token is kept.
CREATE TABLE sessions (
  id TEXT PRIMARY KEY,
  token_hash TEXT NOT NULL UNIQUE,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL
) STRICT;
CREATE INDEX sessions_user ON sessions (user_id);

-- A device goes with its session, so that a signed-out phone gets no more push messages.
CREATE TABLE devices (
  id TEXT PRIMARY KEY,
  session_id TEXT NOT NULL REFERENCES sessions (id) ON DELETE CASCADE,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  type TEXT,
  token TEXT NOT NULL,
  badge INTEGER NOT NULL DEFAULT 0,
  updated_at TEXT NOT NULL
) STRICT;
CREATE INDEX devices_user ON devices (user_id);
CREATE INDEX devices_session ON devices (session_id);

CREATE TABLE login_tries (
  user_id TEXT PRIMARY KEY REFERENCES users (id) ON DELETE CASCADE,
  tries INTEGER NOT NULL DEFAULT 0,
  locked_until TEXT
) STRICT;

-- Secrets that went out by mail: reset links, links that confirm an address, six-digit codes.
CREATE TABLE codes (
  id TEXT PRIMARY KEY,
  kind TEXT NOT NULL CHECK (kind IN ('reset', 'changeEmail', 'confirm', 'opened', 'signedUp')),
  secret_hash TEXT NOT NULL,
  email TEXT NOT NULL,
  user_id TEXT REFERENCES users (id) ON DELETE CASCADE,
  invitation_id TEXT REFERENCES invitations (id) ON DELETE CASCADE,
  tries INTEGER NOT NULL DEFAULT 0,
  created_at TEXT NOT NULL,
  expires_at TEXT NOT NULL
) STRICT;
CREATE INDEX codes_secret ON codes (secret_hash);
CREATE INDEX codes_user ON codes (user_id, kind);
CREATE INDEX codes_email ON codes (email, kind);
CREATE INDEX codes_invitation ON codes (invitation_id) WHERE invitation_id IS NOT NULL;

CREATE TABLE homes (
  id TEXT PRIMARY KEY,
  owner_id TEXT NOT NULL REFERENCES users (id),    -- an owner's account goes only after the home has a successor
  title TEXT NOT NULL,
  email TEXT NOT NULL UNIQUE CHECK (email = lower(email)), -- mail to it lands in the inbox
  language TEXT NOT NULL DEFAULT 'en',
  apartment_number TEXT,
  address_line1 TEXT,
  address_line2 TEXT,
  zip_code TEXT,
  city TEXT,
  country TEXT,
  country_iso TEXT,
  municipality TEXT,
  lat REAL,
  lon REAL,
  property_name TEXT,
  type TEXT CHECK (type IS NULL OR json_valid(type)),
  ownership_type TEXT,
  building_society TEXT,
  -- {basicInfo: {...}, settings: {...}, ..., valuation: [...]}: json_patch merges a section, null clears
  sections TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(sections)),
  questionnaire TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(questionnaire)), -- ownershipTiming, peopleInHome, otherProperties
  image_id TEXT REFERENCES files (id) ON DELETE SET NULL,
  created_at TEXT NOT NULL,
  updated_at TEXT NOT NULL,
  creation_key TEXT
) STRICT;
CREATE INDEX homes_owner ON homes (owner_id);
CREATE INDEX homes_image ON homes (image_id) WHERE image_id IS NOT NULL;

-- Who may see a home. The order of homes is each member's own.
CREATE TABLE home_members (
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  position INTEGER NOT NULL DEFAULT 0,
  joined_at TEXT NOT NULL,
  PRIMARY KEY (home_id, user_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX home_members_user ON home_members (user_id, position);
CREATE TRIGGER members_left_tasks AFTER DELETE ON home_members BEGIN
  DELETE FROM unseen_tasks WHERE user_id = OLD.user_id
    AND task_id IN (SELECT id FROM tasks WHERE home_id = OLD.home_id);
END;
CREATE TRIGGER members_left AFTER DELETE ON home_members BEGIN
  DELETE FROM unseen_pions WHERE user_id = OLD.user_id
    AND (SELECT home_id FROM pions WHERE id = pion_id) = OLD.home_id;
END;

-- The tags on top of a member's home. Each is a folder of that home.
CREATE TABLE shortcuts (
  user_id TEXT NOT NULL,
  home_id TEXT NOT NULL,
  card_id TEXT NOT NULL,
  position INTEGER NOT NULL,                       -- from 1
  PRIMARY KEY (user_id, home_id, card_id),
  FOREIGN KEY (home_id, user_id) REFERENCES home_members (home_id, user_id) ON DELETE CASCADE,
  FOREIGN KEY (card_id) REFERENCES cards (id) ON DELETE CASCADE
) STRICT, WITHOUT ROWID;
CREATE INDEX shortcuts_member ON shortcuts (home_id, user_id);
CREATE INDEX shortcuts_card ON shortcuts (card_id);

-- The gallery of a home.
CREATE TABLE home_images (
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  file_id TEXT NOT NULL REFERENCES files (id) ON DELETE CASCADE,
  position INTEGER NOT NULL,
  PRIMARY KEY (home_id, file_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX home_images_file ON home_images (file_id);

-- An open invitation. Its row goes when it is accepted, declined or recalled.
CREATE TABLE invitations (
  id TEXT PRIMARY KEY,
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  inviter_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  email TEXT NOT NULL CHECK (email = lower(email)),
  first_name TEXT,
  created_at TEXT NOT NULL,
  expires_at TEXT NOT NULL,
  UNIQUE (home_id, email)
) STRICT;
CREATE INDEX invitations_email ON invitations (email);
CREATE INDEX invitations_inviter ON invitations (inviter_id);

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
  updated_at TEXT NOT NULL,
  source TEXT,
  turns INTEGER NOT NULL DEFAULT 0,
  creation_key TEXT
) STRICT;
CREATE INDEX files_pion ON files (pion_id, position);
CREATE INDEX files_parent ON files (parent_id, page) WHERE parent_id IS NOT NULL;
CREATE INDEX files_home ON files (home_id, kind);
CREATE INDEX files_free ON files (owner_id, created_at) WHERE home_id IS NULL;
-- Without it, deleting an account reads every file of the server.
CREATE INDEX files_owner ON files (owner_id);
CREATE TRIGGER files_added AFTER INSERT ON files BEGIN
  DELETE FROM discarded WHERE key = NEW.key;
END;
-- A file is in the home of its pion, a page in the home of its document.
CREATE TRIGGER files_added_to_pion AFTER INSERT ON files WHEN NEW.pion_id IS NOT NULL BEGIN
  UPDATE files SET home_id = (SELECT home_id FROM pions WHERE id = NEW.pion_id) WHERE id = NEW.id;
END;
CREATE TRIGGER files_put_into_pion AFTER UPDATE OF pion_id ON files WHEN NEW.pion_id IS NOT NULL BEGIN
  UPDATE files SET home_id = (SELECT home_id FROM pions WHERE id = NEW.pion_id) WHERE id = NEW.id;
END;
CREATE TRIGGER files_page_added AFTER INSERT ON files WHEN NEW.parent_id IS NOT NULL BEGIN
  UPDATE files SET home_id = (SELECT home_id FROM files WHERE id = NEW.parent_id) WHERE id = NEW.id;
END;
CREATE TRIGGER files_search_deleted AFTER DELETE ON files BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
END;
CREATE TRIGGER files_moved AFTER UPDATE OF home_id ON files WHEN NEW.home_id IS NOT OLD.home_id BEGIN
  UPDATE files SET home_id = NEW.home_id WHERE parent_id = NEW.id;
END;
-- A home shows only its own pictures.
CREATE TRIGGER files_left_home AFTER UPDATE OF home_id ON files WHEN NEW.home_id IS NOT OLD.home_id BEGIN
  UPDATE cards SET image_id = NULL WHERE image_id = NEW.id AND home_id = OLD.home_id;
  UPDATE homes SET image_id = NULL WHERE id = OLD.home_id AND image_id = NEW.id;
  DELETE FROM home_images WHERE home_id = OLD.home_id AND file_id = NEW.id;
  UPDATE users SET image_id = NULL WHERE image_id = NEW.id; -- a portrait would lead people of other homes into this one
END;
CREATE TRIGGER files_search_changed AFTER UPDATE OF name, caption, description, annotations, notes ON files BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = NEW.row;
END;
-- An upload that gets its first home is entered at once.
CREATE TRIGGER files_search_placed AFTER UPDATE OF home_id ON files WHEN (NEW.home_id IS NULL) <> (OLD.home_id IS NULL) BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = NEW.row;
END;
CREATE TRIGGER files_search_moved AFTER UPDATE OF home_id ON files WHEN NEW.home_id <> OLD.home_id BEGIN
  INSERT INTO moved_texts VALUES ('files', NEW.row) ON CONFLICT DO NOTHING;
END;
-- Some files are ready only a while after their item.
CREATE TRIGGER cards_files_changed
AFTER UPDATE OF pion_id, key, sizes, status, pages, duration, caption, description, notes ON files BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock)
    WHERE image_id = NEW.id OR id = (SELECT card_id FROM pions WHERE id = NEW.pion_id);
END;
CREATE TRIGGER files_deleted AFTER DELETE ON files BEGIN
  INSERT OR REPLACE INTO discarded (key) VALUES (OLD.key);
END;
CREATE TRIGGER files_remade AFTER UPDATE OF key ON files WHEN NEW.key <> OLD.key BEGIN
  DELETE FROM discarded WHERE key = NEW.key;
  INSERT OR REPLACE INTO discarded (key, replaced_in) VALUES (OLD.key, (SELECT max(name) FROM migrations));
END;
CREATE TRIGGER files_search_added AFTER INSERT ON files WHEN ('files', NEW.row) NOT IN moved_texts BEGIN
  DELETE FROM file_search WHERE rowid = NEW.row;   -- putting it into a pion may have entered it already
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = NEW.row;
END;

-- Recognised words, apart from the files so that lists stay light.
CREATE TABLE file_words (
  file_id TEXT PRIMARY KEY REFERENCES files (id) ON DELETE CASCADE,
  words TEXT NOT NULL CHECK (json_valid(words)),   -- [{DetectedText, Geometry}]
  text TEXT NOT NULL                               -- the same as plain text, for the search
) STRICT;
CREATE TRIGGER words_search_changed AFTER UPDATE ON file_words BEGIN
  DELETE FROM file_search WHERE rowid = (SELECT row FROM files WHERE id = NEW.file_id);
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE id = NEW.file_id;
END;
CREATE TRIGGER words_search_added AFTER INSERT ON file_words
WHEN ('files', (SELECT row FROM files WHERE id = NEW.file_id)) NOT IN moved_texts BEGIN
  DELETE FROM file_search WHERE rowid = (SELECT row FROM files WHERE id = NEW.file_id);
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE id = NEW.file_id;
END;

-- Folders of files/ that must go: of deleted files, of writes that never got their row, and of pictures that were stored
-- anew. The last name the migration of then in `replaced_in`, and wait for the next update: a return would need them.
CREATE TABLE discarded (
  key TEXT PRIMARY KEY,
  replaced_in TEXT NOT NULL DEFAULT ''
) STRICT, WITHOUT ROWID;

-- A folder. A tag is a folder too.
CREATE TABLE cards (
  row INTEGER PRIMARY KEY,
  id TEXT NOT NULL UNIQUE,
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  title TEXT,
  title_key TEXT NOT NULL DEFAULT '',              -- titleKey(title): sorts å, ä, ö behind z and finds a title in any case
  subtitle TEXT,
  owner_id TEXT REFERENCES users (id) ON DELETE SET NULL,
  image_id TEXT REFERENCES files (id) ON DELETE SET NULL, -- the cover: an image or a document
  pion_count INTEGER NOT NULL DEFAULT 0,           -- kept by triggers: content without to-dos and tips
  tag_count INTEGER NOT NULL DEFAULT 0,            -- kept by triggers
  received_at TEXT,                                -- when a pion was last moved or copied here
  created_at TEXT NOT NULL,
  updated_at TEXT NOT NULL,
  creation_key TEXT,
  changed_at INTEGER NOT NULL DEFAULT 0,
  sort_key TEXT NOT NULL DEFAULT '',
  UNIQUE (id, home_id)
) STRICT;
CREATE INDEX cards_by_age ON cards (home_id, created_at, row);
CREATE INDEX cards_by_content ON cards (home_id, pion_count, row);
CREATE INDEX cards_image ON cards (image_id) WHERE image_id IS NOT NULL;
CREATE INDEX cards_owner ON cards (owner_id, creation_key);
CREATE INDEX cards_by_title ON cards (home_id, title_key);
CREATE INDEX cards_sorted ON cards (home_id, sort_key, row);
CREATE INDEX cards_untagged ON cards (home_id, sort_key, row) WHERE tag_count = 0;
CREATE TRIGGER cards_search_added AFTER INSERT ON cards BEGIN
  INSERT INTO card_search (rowid, home, text) SELECT row, home, text FROM card_texts WHERE row = NEW.row;
END;
CREATE TRIGGER cards_search_changed AFTER UPDATE OF title, home_id ON cards BEGIN
  DELETE FROM card_search WHERE rowid = OLD.row;
  INSERT INTO card_search (rowid, home, text) SELECT row, home, text FROM card_texts WHERE row = NEW.row;
END;
CREATE TRIGGER cards_search_deleted AFTER DELETE ON cards BEGIN
  DELETE FROM card_search WHERE rowid = OLD.row;
END;
CREATE TRIGGER cards_made AFTER INSERT ON cards BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock) WHERE row = NEW.row;
END;
-- The order of its tags is changed together with `updated_at`.
CREATE TRIGGER cards_changed AFTER UPDATE OF title, image_id, home_id, updated_at ON cards BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock) WHERE row = NEW.row;
END;
CREATE TRIGGER cards_tag_renamed AFTER UPDATE OF title ON cards WHEN NEW.title IS NOT OLD.title BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock)
    WHERE id IN (SELECT reference_id FROM pions WHERE card_id = NEW.id AND type = 'card');
END;
CREATE TRIGGER cards_clock_moved AFTER UPDATE OF changed_at ON cards BEGIN
  UPDATE card_clock SET time = time + 1;
END;

-- One thing in a home: a note, a receipt, photos, a to-do tile ... In no card: it lies in the inbox.
-- It always is in the home of its card; moving a card moves it along.
-- Type 'card' is the tag itself: the folder `reference_id` carries the tag `card_id`.
CREATE TABLE pions (
  row INTEGER PRIMARY KEY,
  id TEXT NOT NULL UNIQUE,
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  card_id TEXT,
  type TEXT NOT NULL CHECK (type IN ('card', 'brand', 'pending', 'pdf', 'receipt', 'note', 'photo', 'url', 'youtube',
    'typePlate', 'action', 'tip', 'timeline', 'arNote')),
  payload TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(payload)), -- everything that is the kind's own
  position INTEGER NOT NULL DEFAULT 0,             -- its `order` in the folder
  reference_id TEXT,
  reference_position INTEGER,                      -- place of the tag among the tags of `reference_id`
  owner_id TEXT REFERENCES users (id) ON DELETE SET NULL, -- who made it; none: the service, or somebody who left
  auto_created INTEGER NOT NULL DEFAULT 0,
  confirmed INTEGER NOT NULL DEFAULT 1,
  created_at TEXT NOT NULL,
  updated_at TEXT NOT NULL,
  creation_key TEXT,
  CHECK ((type = 'card') = (reference_id IS NOT NULL)),
  FOREIGN KEY (card_id, home_id) REFERENCES cards (id, home_id) ON UPDATE CASCADE ON DELETE CASCADE,
  FOREIGN KEY (reference_id, home_id) REFERENCES cards (id, home_id) ON DELETE CASCADE
) STRICT;
CREATE INDEX pions_in_card ON pions (card_id, position);
CREATE INDEX pions_of_kind ON pions (card_id, type, id);
CREATE UNIQUE INDEX pions_one_tag ON pions (card_id, reference_id) WHERE reference_id IS NOT NULL;
CREATE INDEX pions_tags ON pions (reference_id, reference_position) WHERE reference_id IS NOT NULL;
CREATE INDEX pions_inbox ON pions (home_id, created_at) WHERE card_id IS NULL;
CREATE INDEX pions_by_type ON pions (home_id, type, created_at);
CREATE INDEX pions_owner ON pions (owner_id, creation_key);
CREATE TRIGGER pions_unseen AFTER INSERT ON pions WHEN NEW.type NOT IN ('card', 'pending') BEGIN
  INSERT INTO unseen_pions (user_id, pion_id)
    SELECT user_id, NEW.id FROM home_members WHERE home_id = NEW.home_id
      -- what is sent to the inbox from outside the app waits there for its sender too
      AND (user_id IS NOT NEW.owner_id OR (NEW.card_id IS NULL AND NEW.payload ->> 'source' IN ('shareExtension', 'email')));
END;
CREATE TRIGGER pions_left_home AFTER UPDATE OF home_id ON pions WHEN NEW.home_id <> OLD.home_id BEGIN
  DELETE FROM unseen_pions WHERE pion_id = NEW.id
    AND user_id NOT IN (SELECT user_id FROM home_members WHERE home_id = NEW.home_id);
  UPDATE files SET home_id = NEW.home_id WHERE pion_id = NEW.id;
END;
CREATE TRIGGER tiles_dismissed AFTER DELETE ON pions WHEN OLD.type IN ('action', 'tip') BEGIN
  INSERT OR IGNORE INTO dismissed_tiles (card_id, tile)
    SELECT id, OLD.payload ->> iif(OLD.type = 'tip', 'title', 'actionType') FROM cards WHERE id = OLD.card_id;
END;
CREATE TRIGGER pions_search_deleted AFTER DELETE ON pions BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
END;
CREATE TRIGGER pions_search_changed AFTER UPDATE OF payload, type ON pions BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
  INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts WHERE row = NEW.row;
END;
CREATE TRIGGER pions_search_moved AFTER UPDATE OF home_id ON pions WHEN NEW.home_id <> OLD.home_id BEGIN
  INSERT INTO moved_texts VALUES ('pions', NEW.row) ON CONFLICT DO NOTHING;
END;
CREATE TRIGGER cards_content_changed AFTER UPDATE OF type, payload, updated_at ON pions WHEN NEW.card_id IS NOT NULL BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock) WHERE id = NEW.card_id;
END;
CREATE TRIGGER pions_counted AFTER INSERT ON pions WHEN NEW.card_id IS NOT NULL AND NEW.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count + 1, changed_at = (SELECT time FROM card_clock) WHERE id = NEW.card_id;
END;
CREATE TRIGGER pions_uncounted AFTER DELETE ON pions WHEN OLD.card_id IS NOT NULL AND OLD.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count - 1, changed_at = (SELECT time FROM card_clock) WHERE id = OLD.card_id;
END;
CREATE TRIGGER pions_recounted AFTER UPDATE OF card_id ON pions
WHEN NEW.card_id IS NOT OLD.card_id AND NEW.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count - 1, changed_at = (SELECT time FROM card_clock) WHERE id = OLD.card_id;
  UPDATE cards SET pion_count = pion_count + 1, changed_at = (SELECT time FROM card_clock),
    received_at = NEW.updated_at WHERE id = NEW.card_id;
END;
CREATE TRIGGER tags_counted AFTER INSERT ON pions WHEN NEW.type = 'card' BEGIN
  UPDATE cards SET tag_count = tag_count + 1, changed_at = (SELECT time FROM card_clock) WHERE id = NEW.reference_id;
END;
CREATE TRIGGER tags_uncounted AFTER DELETE ON pions WHEN OLD.type = 'card' BEGIN
  UPDATE cards SET tag_count = tag_count - 1, changed_at = (SELECT time FROM card_clock) WHERE id = OLD.reference_id;
END;
-- Somebody may be writing in a note that another deletes. It is made anew then, and takes its pictures back.
CREATE TRIGGER note_deleted BEFORE DELETE ON pions WHEN OLD.type = 'note' BEGIN
  UPDATE files SET pion_id = NULL, released = 1 WHERE pion_id = OLD.id;
END;
-- Entering a folder of copied manuals takes seconds too: the row of a copy stands in `moved_texts` before it is made, and
-- its text is entered with those that were moved.
CREATE TRIGGER pions_search_added AFTER INSERT ON pions WHEN ('pions', NEW.row) NOT IN moved_texts BEGIN
  INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts WHERE row = NEW.row;
END;

-- What a member has not seen yet. Only the unseen is kept, so that counts stay fast as a home grows.
CREATE TABLE unseen_pions (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  pion_id TEXT NOT NULL REFERENCES pions (id) ON DELETE CASCADE,
  PRIMARY KEY (user_id, pion_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX unseen_pions_pion ON unseen_pions (pion_id);

-- Each member's visits, for the sorts "recent" and "viewed".
CREATE TABLE card_visits (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  card_id TEXT NOT NULL,
  home_id TEXT NOT NULL,
  visits INTEGER NOT NULL DEFAULT 1,
  visited_at TEXT NOT NULL,
  PRIMARY KEY (user_id, card_id),
  FOREIGN KEY (card_id, home_id) REFERENCES cards (id, home_id) ON UPDATE CASCADE ON DELETE CASCADE
) STRICT, WITHOUT ROWID;
CREATE INDEX card_visits_card ON card_visits (card_id);
CREATE INDEX card_visits_recent ON card_visits (user_id, home_id, visited_at);
CREATE INDEX card_visits_most ON card_visits (user_id, home_id, visits);

-- To-do tiles (by their kind) and tips (by their title) that somebody did or dismissed: the service offers them no more.
CREATE TABLE dismissed_tiles (
  card_id TEXT NOT NULL REFERENCES cards (id) ON DELETE CASCADE,
  tile TEXT NOT NULL,
  PRIMARY KEY (card_id, tile)
) STRICT, WITHOUT ROWID;

CREATE TABLE dismissed_suggestions (
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  suggestion TEXT NOT NULL,                        -- titleKey of a title or a _key
  PRIMARY KEY (home_id, suggestion)
) STRICT, WITHOUT ROWID;

CREATE TABLE task_lists (
  id TEXT PRIMARY KEY,
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  title TEXT,
  description TEXT,
  color TEXT,
  icon TEXT,
  image_id TEXT REFERENCES files (id) ON DELETE SET NULL,
  owner_id TEXT REFERENCES users (id) ON DELETE SET NULL,
  created_at TEXT NOT NULL,
  updated_at TEXT NOT NULL,
  creation_key TEXT,
  UNIQUE (id, home_id)
) STRICT;
CREATE INDEX task_lists_home ON task_lists (home_id);
CREATE INDEX task_lists_image ON task_lists (image_id) WHERE image_id IS NOT NULL;
CREATE INDEX task_lists_owner ON task_lists (owner_id, creation_key);

-- Each member's own order of lists, over all their homes. Lists without a place follow, the oldest first.
CREATE TABLE task_list_order (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  list_id TEXT NOT NULL REFERENCES task_lists (id) ON DELETE CASCADE,
  position INTEGER NOT NULL,
  PRIMARY KEY (user_id, list_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX task_list_order_list ON task_list_order (list_id);

-- A task is always in the home of its list; moving a list moves its tasks.
CREATE TABLE tasks (
  id TEXT PRIMARY KEY,
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  list_id TEXT,
  title TEXT,
  description TEXT,
  due_date TEXT,
  reminder TEXT,                                   -- 'day', 'week' or 'month' before due_date
  reminded_at TEXT,
  done INTEGER NOT NULL DEFAULT 0,
  position INTEGER NOT NULL,
  payload TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(payload)),
  owner_id TEXT REFERENCES users (id) ON DELETE SET NULL,
  created_at TEXT NOT NULL,
  updated_at TEXT NOT NULL,
  creation_key TEXT,
  FOREIGN KEY (list_id, home_id) REFERENCES task_lists (id, home_id) ON UPDATE CASCADE ON DELETE CASCADE
) STRICT;
CREATE INDEX tasks_in_list ON tasks (list_id, position);
CREATE INDEX tasks_home ON tasks (home_id, list_id, position);
CREATE INDEX tasks_owner ON tasks (owner_id, creation_key);
CREATE TRIGGER tasks_unseen AFTER INSERT ON tasks BEGIN
  INSERT INTO unseen_tasks (user_id, task_id)
    SELECT user_id, NEW.id FROM home_members WHERE home_id = NEW.home_id AND user_id IS NOT NEW.owner_id;
END;
CREATE TRIGGER tasks_left_home AFTER UPDATE OF home_id ON tasks WHEN NEW.home_id <> OLD.home_id BEGIN
  DELETE FROM unseen_tasks WHERE task_id = NEW.id
    AND user_id NOT IN (SELECT user_id FROM home_members WHERE home_id = NEW.home_id);
  DELETE FROM task_cards WHERE task_id = NEW.id;   -- folders stay in their home
END;

CREATE TABLE task_cards (
  task_id TEXT NOT NULL REFERENCES tasks (id) ON DELETE CASCADE,
  card_id TEXT NOT NULL REFERENCES cards (id) ON DELETE CASCADE,
  position INTEGER NOT NULL DEFAULT 0,
  PRIMARY KEY (task_id, card_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX task_cards_card ON task_cards (card_id);

CREATE TABLE unseen_tasks (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  task_id TEXT NOT NULL REFERENCES tasks (id) ON DELETE CASCADE,
  PRIMARY KEY (user_id, task_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX unseen_tasks_task ON unseen_tasks (task_id);

-- Tracked things of the partner edition.
CREATE TABLE assets (
  id TEXT PRIMARY KEY,
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  asset_id TEXT NOT NULL COLLATE NOCASE,           -- the code on the thing; scanned links come in lower case
  product_id TEXT,
  partner TEXT,
  title TEXT,
  status TEXT,
  space_id TEXT REFERENCES cards (id) ON DELETE SET NULL,
  product_card_id TEXT REFERENCES cards (id) ON DELETE SET NULL,
  events TEXT NOT NULL DEFAULT '[]' CHECK (json_valid(events)),
  status_updates TEXT NOT NULL DEFAULT '[]' CHECK (json_valid(status_updates)),
  payload TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(payload)),
  owner_id TEXT REFERENCES users (id) ON DELETE SET NULL,
  created_at TEXT NOT NULL,
  updated_at TEXT NOT NULL,
  UNIQUE (home_id, asset_id)
) STRICT;
CREATE INDEX assets_space ON assets (space_id) WHERE space_id IS NOT NULL;
CREATE INDEX assets_product ON assets (product_card_id) WHERE product_card_id IS NOT NULL;

CREATE TABLE asset_cards (
  asset_id TEXT NOT NULL REFERENCES assets (id) ON DELETE CASCADE,
  card_id TEXT NOT NULL REFERENCES cards (id) ON DELETE CASCADE,
  PRIMARY KEY (asset_id, card_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX asset_cards_card ON asset_cards (card_id);

-- A member's favourites. Each is one of three things and goes with it.
CREATE TABLE favourites (
  id TEXT PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  card_id TEXT REFERENCES cards (id) ON DELETE CASCADE,
  pion_id TEXT REFERENCES pions (id) ON DELETE CASCADE,
  task_list_id TEXT REFERENCES task_lists (id) ON DELETE CASCADE,
  object_id TEXT GENERATED ALWAYS AS (coalesce(card_id, pion_id, task_list_id)) VIRTUAL,
  position INTEGER NOT NULL,
  created_at TEXT NOT NULL,
  CHECK ((card_id IS NOT NULL) + (pion_id IS NOT NULL) + (task_list_id IS NOT NULL) = 1)
) STRICT;
CREATE UNIQUE INDEX favourites_object ON favourites (user_id, object_id);
CREATE INDEX favourites_card ON favourites (card_id) WHERE card_id IS NOT NULL;
CREATE INDEX favourites_pion ON favourites (pion_id) WHERE pion_id IS NOT NULL;
CREATE INDEX favourites_list ON favourites (task_list_id) WHERE task_list_id IS NOT NULL;

-- The actions and articles themselves are content; here is what each member did with them.
CREATE TABLE action_taps (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  action_id TEXT NOT NULL,
  read_count INTEGER NOT NULL DEFAULT 0,
  updated_at TEXT NOT NULL,
  PRIMARY KEY (user_id, home_id, action_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX action_taps_home ON action_taps (home_id);

CREATE TABLE read_articles (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  article_id TEXT NOT NULL,
  read_at TEXT NOT NULL,
  PRIMARY KEY (user_id, article_id)
) STRICT, WITHOUT ROWID;

-- What the app tells of its use. It is passed on to nobody.
CREATE TABLE events (
  id TEXT PRIMARY KEY,
  user_id TEXT REFERENCES users (id) ON DELETE CASCADE,
  home_id TEXT REFERENCES homes (id) ON DELETE CASCADE,
  type TEXT NOT NULL,
  object_type TEXT,
  object TEXT CHECK (object IS NULL OR json_valid(object)),
  created_at TEXT NOT NULL
) STRICT;
CREATE INDEX events_user ON events (user_id, created_at);
CREATE INDEX events_home ON events (home_id) WHERE home_id IS NOT NULL;

-- Public links of a folder (read only) or a task list (read, reorder, mark done).
CREATE TABLE share_links (
  id TEXT PRIMARY KEY,
  token_hash TEXT NOT NULL UNIQUE,
  card_id TEXT REFERENCES cards (id) ON DELETE CASCADE,
  task_list_id TEXT REFERENCES task_lists (id) ON DELETE CASCADE,
  pions TEXT CHECK (pions IS NULL OR json_valid(pions)), -- ids of the chosen pions; none: all, later ones too
  owner_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL,
  expires_at TEXT NOT NULL,
  CHECK ((card_id IS NOT NULL) + (task_list_id IS NOT NULL) = 1)
) STRICT;
CREATE INDEX share_links_card ON share_links (card_id) WHERE card_id IS NOT NULL;
CREATE INDEX share_links_list ON share_links (task_list_id) WHERE task_list_id IS NOT NULL;
CREATE INDEX share_links_owner ON share_links (owner_id);

-- Work that goes on after an answer and survives a restart: conversions, link pages, searches, reminders.
CREATE TABLE jobs (
  id TEXT PRIMARY KEY,
  kind TEXT NOT NULL,
  subject TEXT,                                    -- with one, a newer job of that kind replaces the waiting one
  payload TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(payload)),
  run_at TEXT NOT NULL,
  tries INTEGER NOT NULL DEFAULT 0,
  created_at TEXT NOT NULL,
  UNIQUE (kind, subject)
) STRICT;
CREATE INDEX jobs_due ON jobs (kind, run_at);

-- How much of each daily limit is used (`dailyLimits.ts`). Only today's rows count; older ones are deleted.
CREATE TABLE daily_uses (
  day TEXT NOT NULL,                               -- in UTC
  kind TEXT NOT NULL,
  subject_hash TEXT NOT NULL,                      -- of a person's id or a mail address
  uses INTEGER NOT NULL,
  PRIMARY KEY (day, kind, subject_hash)
) STRICT, WITHOUT ROWID;

-- The search knows the home of each text, so what changes its home must be entered anew. A folder of manuals takes
-- seconds: it waits here, and `search/moved.ts` enters it in steps. Until then it is found in neither home.
CREATE TABLE moved_texts (
  source TEXT NOT NULL CHECK (source IN ('pions', 'files')),
  row INTEGER NOT NULL,
  PRIMARY KEY (source, row)
) STRICT, WITHOUT ROWID;
-- Taking a row off the list enters its text as it is now, if it still exists.
CREATE TRIGGER moved_pion_entered AFTER DELETE ON moved_texts WHEN OLD.source = 'pions' BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
  INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts WHERE row = OLD.row;
END;
CREATE TRIGGER moved_file_entered AFTER DELETE ON moved_texts WHEN OLD.source = 'files' BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = OLD.row;
END;

-- Counts the changes of folders, and of what a list of all folders shows of them. `cards.changed_at` is the count of then,
-- so that a device that was away can ask for what is later. It is no clock's time, since those are set back.
CREATE TABLE card_clock (time INTEGER NOT NULL) STRICT;

-- What people write and what they search for are entered alike, so that "wc" finds "Badrum/WC", "cafe" finds "Café" and
-- "0701234567" finds "070-123 45 67". `search/match.ts` does the same to what is typed: change both.
CREATE TABLE search_letters (written TEXT PRIMARY KEY, entered TEXT NOT NULL) STRICT, WITHOUT ROWID;

CREATE VIRTUAL TABLE card_search USING
  fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram remove_diacritics 1');

CREATE VIRTUAL TABLE pion_search USING
  fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram remove_diacritics 1');

CREATE VIRTUAL TABLE file_search USING
  fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram remove_diacritics 1');

-- What has been done already, so that nothing is done twice. What each key stands for is said in doneBefore.ts.
CREATE TABLE "done_changes" (
  id INTEGER PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  key TEXT NOT NULL,
  record_id TEXT NOT NULL,
  UNIQUE (user_id, key, record_id)
) STRICT;

CREATE VIEW written_texts AS
  SELECT 'cards' AS source, row, id, home_id, title AS text FROM cards WHERE title IS NOT NULL
  UNION ALL
  SELECT 'pions', row, id, home_id, concat_ws(' ',
    payload ->> 'title', payload ->> 'brand', payload ->> 'model', payload ->> 'productInfo', payload ->> 'serial',
    payload ->> 'documentName', payload ->> 'vendor', payload ->> 'eventTitle', payload ->> 'urlTitle',
    payload ->> 'url', payload ->> 'caption', payload ->> 'uploadedBy', payload ->> 'description',
    payload ->> 'content')
  FROM pions WHERE type NOT IN ('card', 'pending', 'action', 'tip')
  UNION ALL
  SELECT 'files', row, id, home_id, concat_ws(' ',
    iif(kind = 'pdf', name, NULL), caption, description,
    (SELECT group_concat(concat_ws(' ', value ->> 'caption', value ->> 'description'), ' ')
       FROM json_each(coalesce(annotations, notes, '[]'))),
    (SELECT text FROM file_words WHERE file_id = files.id))
  FROM files WHERE home_id IS NOT NULL;

-- Two spaces before each word. Numbers come once more at the end, in one piece with the word before: "tel070123".
CREATE VIEW entered_texts AS SELECT source, row, id, substr(home_id, 1, 3) AS home, (
  WITH RECURSIVE
    folded (text, letter) AS (
      SELECT substr(written_texts.text, 1, 100000), ''
      UNION ALL
      SELECT replace(text, written, entered), written FROM folded CROSS JOIN search_letters
        WHERE written = (SELECT min(written) FROM search_letters WHERE written > letter AND instr(text, written))
    ),
    words AS (
      SELECT value AS word, value GLOB '[0-9]*' AS is_number, lead(value GLOB '[0-9]*') OVER (ORDER BY key) AS has_number
        FROM (SELECT text FROM folded ORDER BY letter DESC LIMIT 1),
          json_each('[' || replace(json_quote(text), ' ', '","') || ']') WHERE value <> ''
    )
  SELECT concat(group_concat('  ' || word, ''),
    group_concat(iif(is_number, '', '  ') || word, '') FILTER (WHERE is_number OR has_number)) FROM words
) AS text FROM written_texts;

CREATE VIEW card_texts AS SELECT row, home, text FROM entered_texts WHERE source = 'cards';

CREATE VIEW pion_texts AS SELECT row, home, text FROM entered_texts WHERE source = 'pions';

CREATE VIEW file_texts AS SELECT row, id, home, text FROM entered_texts WHERE source = 'files';
