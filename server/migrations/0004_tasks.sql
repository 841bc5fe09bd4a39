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
  UNIQUE (id, home_id)
) STRICT;
CREATE INDEX task_lists_home ON task_lists (home_id);
CREATE INDEX task_lists_image ON task_lists (image_id) WHERE image_id IS NOT NULL;
CREATE INDEX task_lists_owner ON task_lists (owner_id);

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
  FOREIGN KEY (list_id, home_id) REFERENCES task_lists (id, home_id) ON UPDATE CASCADE ON DELETE CASCADE
) STRICT;
CREATE INDEX tasks_in_list ON tasks (list_id, position);
CREATE INDEX tasks_home ON tasks (home_id, list_id, position);
CREATE INDEX tasks_owner ON tasks (owner_id);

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
CREATE TRIGGER tasks_unseen AFTER INSERT ON tasks BEGIN
  INSERT INTO unseen_tasks (user_id, task_id)
    SELECT user_id, NEW.id FROM home_members WHERE home_id = NEW.home_id AND user_id IS NOT NEW.owner_id;
END;
CREATE TRIGGER tasks_left_home AFTER UPDATE OF home_id ON tasks WHEN NEW.home_id <> OLD.home_id BEGIN
  DELETE FROM unseen_tasks WHERE task_id = NEW.id
    AND user_id NOT IN (SELECT user_id FROM home_members WHERE home_id = NEW.home_id);
  DELETE FROM task_cards WHERE task_id = NEW.id;   -- folders stay in their home
END;
CREATE TRIGGER members_left_tasks AFTER DELETE ON home_members BEGIN
  DELETE FROM unseen_tasks WHERE user_id = OLD.user_id
    AND task_id IN (SELECT id FROM tasks WHERE home_id = OLD.home_id);
END;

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
