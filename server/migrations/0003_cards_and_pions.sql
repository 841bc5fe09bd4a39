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
  UNIQUE (id, home_id)
) STRICT;
CREATE INDEX cards_by_title ON cards (home_id, title_key, row);
CREATE INDEX cards_by_age ON cards (home_id, created_at, row);
CREATE INDEX cards_by_content ON cards (home_id, pion_count, row);
CREATE INDEX cards_untagged ON cards (home_id, title_key, row) WHERE tag_count = 0;
CREATE INDEX cards_owner ON cards (owner_id);
CREATE INDEX cards_image ON cards (image_id) WHERE image_id IS NOT NULL;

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
CREATE INDEX pions_owner ON pions (owner_id);

-- What a member has not seen yet. Only the unseen is kept, so that counts stay fast as a home grows.
CREATE TABLE unseen_pions (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  pion_id TEXT NOT NULL REFERENCES pions (id) ON DELETE CASCADE,
  PRIMARY KEY (user_id, pion_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX unseen_pions_pion ON unseen_pions (pion_id);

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
CREATE TRIGGER members_left AFTER DELETE ON home_members BEGIN
  DELETE FROM unseen_pions WHERE user_id = OLD.user_id
    AND pion_id IN (SELECT id FROM pions WHERE home_id = OLD.home_id);
END;

CREATE TRIGGER pions_counted AFTER INSERT ON pions WHEN NEW.card_id IS NOT NULL AND NEW.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count + 1 WHERE id = NEW.card_id;
END;
CREATE TRIGGER pions_uncounted AFTER DELETE ON pions WHEN OLD.card_id IS NOT NULL AND OLD.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count - 1 WHERE id = OLD.card_id;
END;
CREATE TRIGGER pions_recounted AFTER UPDATE OF card_id ON pions
WHEN NEW.card_id IS NOT OLD.card_id AND NEW.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count - 1 WHERE id = OLD.card_id;
  UPDATE cards SET pion_count = pion_count + 1, received_at = NEW.updated_at WHERE id = NEW.card_id;
END;
CREATE TRIGGER tags_counted AFTER INSERT ON pions WHEN NEW.type = 'card' BEGIN
  UPDATE cards SET tag_count = tag_count + 1 WHERE id = NEW.reference_id;
END;
CREATE TRIGGER tags_uncounted AFTER DELETE ON pions WHEN OLD.type = 'card' BEGIN
  UPDATE cards SET tag_count = tag_count - 1 WHERE id = OLD.reference_id;
END;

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

CREATE TRIGGER tiles_dismissed AFTER DELETE ON pions WHEN OLD.type IN ('action', 'tip') BEGIN
  INSERT OR IGNORE INTO dismissed_tiles (card_id, tile)
    SELECT id, OLD.payload ->> iif(OLD.type = 'tip', 'title', 'actionType') FROM cards WHERE id = OLD.card_id;
END;

CREATE TABLE dismissed_suggestions (
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  suggestion TEXT NOT NULL,                        -- titleKey of a title or a _key
  PRIMARY KEY (home_id, suggestion)
) STRICT, WITHOUT ROWID;
