-- Known by their number, so that a clock that jumps ahead has none of them forgotten.
CREATE TABLE numbered_changes (
  id INTEGER PRIMARY KEY,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  key TEXT NOT NULL,
  record_id TEXT NOT NULL,
  UNIQUE (user_id, key, record_id)
) STRICT;
INSERT INTO numbered_changes (user_id, key, record_id)
  SELECT user_id, key, record_id FROM done_changes ORDER BY done_at;
DROP TABLE done_changes;
ALTER TABLE numbered_changes RENAME TO done_changes;
