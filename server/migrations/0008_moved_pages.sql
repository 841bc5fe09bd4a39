-- A trigger does not set itself off, so what a moved file leaves behind stands apart from the moving of its pages:
-- a page that was a folder's cover must leave it too.
DROP TRIGGER files_moved;
DROP TRIGGER files_left_gallery;

CREATE TRIGGER files_moved AFTER UPDATE OF home_id ON files WHEN NEW.home_id IS NOT OLD.home_id BEGIN
  UPDATE files SET home_id = NEW.home_id WHERE parent_id = NEW.id;
END;

-- A home shows only its own pictures.
CREATE TRIGGER files_left_home AFTER UPDATE OF home_id ON files WHEN NEW.home_id IS NOT OLD.home_id BEGIN
  UPDATE cards SET image_id = NULL WHERE image_id = NEW.id AND home_id = OLD.home_id;
  UPDATE homes SET image_id = NULL WHERE id = OLD.home_id AND image_id = NEW.id;
  DELETE FROM home_images WHERE home_id = OLD.home_id AND file_id = NEW.id;
  UPDATE users SET image_id = NULL WHERE image_id = NEW.id; -- a portrait would lead people of other homes into this one
END;
