-- Somebody may be writing in a note that another deletes. It is made anew then, and takes its pictures back.
CREATE TRIGGER note_deleted BEFORE DELETE ON pions WHEN OLD.type = 'note' BEGIN
  UPDATE files SET pion_id = NULL, released = 1 WHERE pion_id = OLD.id;
END;
