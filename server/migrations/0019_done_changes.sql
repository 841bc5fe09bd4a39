-- The "Idempotency-Key" of each change that was joined with what others wrote, so that none is done twice.
CREATE TABLE done_changes (
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  key TEXT NOT NULL,
  record_id TEXT NOT NULL,
  done_at TEXT NOT NULL,
  PRIMARY KEY (user_id, key, record_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX done_changes_time ON done_changes (done_at);
