-- `original` is what people are shown. Where it was made from the upload (turned, or in a form that every screen can
-- show), the untouched upload lies beside it under this name.
ALTER TABLE files ADD COLUMN source TEXT;
ALTER TABLE files ADD COLUMN turns INTEGER NOT NULL DEFAULT 0;   -- quarter turns to the right since the upload
