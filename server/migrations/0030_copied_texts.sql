DROP TRIGGER pions_search_added;
-- Entering a folder of copied manuals takes seconds too: the row of a copy stands in `moved_texts` before it is made, and
-- its text is entered with those that were moved.
CREATE TRIGGER pions_search_added AFTER INSERT ON pions WHEN ('pions', NEW.row) NOT IN moved_texts BEGIN
  INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts WHERE row = NEW.row;
END;

DROP TRIGGER files_search_added;
CREATE TRIGGER files_search_added AFTER INSERT ON files WHEN ('files', NEW.row) NOT IN moved_texts BEGIN
  DELETE FROM file_search WHERE rowid = NEW.row;   -- putting it into a pion may have entered it already
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = NEW.row;
END;

DROP TRIGGER words_search_added;
CREATE TRIGGER words_search_added AFTER INSERT ON file_words
WHEN ('files', (SELECT row FROM files WHERE id = NEW.file_id)) NOT IN moved_texts BEGIN
  DELETE FROM file_search WHERE rowid = (SELECT row FROM files WHERE id = NEW.file_id);
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE id = NEW.file_id;
END;
