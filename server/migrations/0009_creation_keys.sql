-- The "Idempotency-Key" of the request that made a task or a list: its owner's next attempt finds it by that.
ALTER TABLE tasks ADD COLUMN creation_key TEXT;
ALTER TABLE task_lists ADD COLUMN creation_key TEXT;

DROP INDEX tasks_owner;
DROP INDEX task_lists_owner;
CREATE INDEX tasks_owner ON tasks (owner_id, creation_key);
CREATE INDEX task_lists_owner ON task_lists (owner_id, creation_key);
