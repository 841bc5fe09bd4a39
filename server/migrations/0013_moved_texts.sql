-- The search knows the home of each text, so what changes its home must be entered anew. A folder of manuals takes
-- seconds: it waits here, and `search/moved.ts` enters it in steps. Until then it is found in neither home.
CREATE TABLE moved_texts (
  source TEXT NOT NULL CHECK (source IN ('pions', 'files')),
  row INTEGER NOT NULL,
  PRIMARY KEY (source, row)
) STRICT, WITHOUT ROWID;

-- Taking a row off the list enters its text as it is now, if it still exists.
CREATE TRIGGER moved_pion_entered AFTER DELETE ON moved_texts WHEN OLD.source = 'pions' BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
  INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts WHERE row = OLD.row;
END;
CREATE TRIGGER moved_file_entered AFTER DELETE ON moved_texts WHEN OLD.source = 'files' BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = OLD.row;
END;

DROP TRIGGER pions_search_changed;
CREATE TRIGGER pions_search_changed AFTER UPDATE OF payload, type ON pions BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
  INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts WHERE row = NEW.row;
END;
CREATE TRIGGER pions_search_moved AFTER UPDATE OF home_id ON pions WHEN NEW.home_id <> OLD.home_id BEGIN
  INSERT INTO moved_texts VALUES ('pions', NEW.row) ON CONFLICT DO NOTHING;
END;

DROP TRIGGER files_search_changed;
CREATE TRIGGER files_search_changed AFTER UPDATE OF name, caption, description, annotations, notes ON files BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = NEW.row;
END;
-- An upload that gets its first home is entered at once.
CREATE TRIGGER files_search_placed AFTER UPDATE OF home_id ON files WHEN (NEW.home_id IS NULL) <> (OLD.home_id IS NULL) BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = NEW.row;
END;
CREATE TRIGGER files_search_moved AFTER UPDATE OF home_id ON files WHEN NEW.home_id <> OLD.home_id BEGIN
  INSERT INTO moved_texts VALUES ('files', NEW.row) ON CONFLICT DO NOTHING;
END;
