-- The "Idempotency-Key" of the request that made a home, as tasks and items have it.
ALTER TABLE homes ADD COLUMN creation_key TEXT;
