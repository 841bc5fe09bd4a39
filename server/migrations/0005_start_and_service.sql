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
CREATE INDEX jobs_due ON jobs (run_at);
