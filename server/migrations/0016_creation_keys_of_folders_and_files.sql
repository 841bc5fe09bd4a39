-- The "Idempotency-Key" of the request that made a folder or sent a file, as tasks, items and homes have it.
ALTER TABLE cards ADD COLUMN creation_key TEXT;
ALTER TABLE files ADD COLUMN creation_key TEXT;

DROP INDEX cards_owner;
CREATE INDEX cards_owner ON cards (owner_id, creation_key);
