-- The "Idempotency-Key" of the request that made an item, as tasks have it.
ALTER TABLE pions ADD COLUMN creation_key TEXT;

DROP INDEX pions_owner;
CREATE INDEX pions_owner ON pions (owner_id, creation_key);
