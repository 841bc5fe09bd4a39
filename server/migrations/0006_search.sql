-- The search follows every change by itself. A match names the home first, so that a search costs what its own
-- home costs:  card_search MATCH 'home:"<home id>" AND title:("bath"*)'  and rowid = cards.row.
CREATE VIRTUAL TABLE card_search USING fts5 (
  home, title, content = '', contentless_delete = 1, tokenize = "unicode61 remove_diacritics 0", prefix = '1 2 3');
CREATE VIRTUAL TABLE pion_search USING fts5 (
  home, text, content = '', contentless_delete = 1, tokenize = "unicode61 remove_diacritics 0", prefix = '1 2 3');
CREATE VIRTUAL TABLE file_search USING fts5 (
  home, text, content = '', contentless_delete = 1, tokenize = "unicode61 remove_diacritics 0", prefix = '1 2 3');

CREATE TRIGGER cards_search_added AFTER INSERT ON cards BEGIN
  INSERT INTO card_search (rowid, home, title) VALUES (NEW.row, NEW.home_id, coalesce(NEW.title, ''));
END;
CREATE TRIGGER cards_search_changed AFTER UPDATE OF title, home_id ON cards BEGIN
  DELETE FROM card_search WHERE rowid = OLD.row;
  INSERT INTO card_search (rowid, home, title) VALUES (NEW.row, NEW.home_id, coalesce(NEW.title, ''));
END;
CREATE TRIGGER cards_search_deleted AFTER DELETE ON cards BEGIN
  DELETE FROM card_search WHERE rowid = OLD.row;
END;

-- The texts of a pion that people would search for.
CREATE VIEW pion_texts AS
  SELECT row, home_id, concat_ws(' ',
    payload ->> 'title', payload ->> 'content', payload ->> 'brand', payload ->> 'model', payload ->> 'productInfo',
    payload ->> 'serial', payload ->> 'documentName', payload ->> 'vendor', payload ->> 'description',
    payload ->> 'eventTitle', payload ->> 'urlTitle', payload ->> 'url', payload ->> 'caption') AS text
  FROM pions WHERE type NOT IN ('card', 'pending', 'action', 'tip');

CREATE TRIGGER pions_search_added AFTER INSERT ON pions BEGIN
  INSERT INTO pion_search (rowid, home, text) SELECT row, home_id, text FROM pion_texts WHERE row = NEW.row;
END;
CREATE TRIGGER pions_search_changed AFTER UPDATE OF payload, type, home_id ON pions BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
  INSERT INTO pion_search (rowid, home, text) SELECT row, home_id, text FROM pion_texts WHERE row = NEW.row;
END;
CREATE TRIGGER pions_search_deleted AFTER DELETE ON pions BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
END;

-- Files in a home: name, caption, description, page notes and the recognised words.
CREATE VIEW file_texts AS
  SELECT row, id, home_id, concat_ws(' ', name, caption, description,
    (SELECT group_concat(concat_ws(' ', value ->> 'caption', value ->> 'description'), ' ')
       FROM json_each(coalesce(annotations, notes, '[]'))),
    (SELECT text FROM file_words WHERE file_id = files.id)) AS text
  FROM files WHERE home_id IS NOT NULL;

CREATE TRIGGER files_search_added AFTER INSERT ON files BEGIN
  DELETE FROM file_search WHERE rowid = NEW.row;   -- putting it into a pion may have entered it already
  INSERT INTO file_search (rowid, home, text) SELECT row, home_id, text FROM file_texts WHERE row = NEW.row;
END;
CREATE TRIGGER files_search_changed AFTER UPDATE OF name, caption, description, annotations, notes, home_id ON files BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
  INSERT INTO file_search (rowid, home, text) SELECT row, home_id, text FROM file_texts WHERE row = NEW.row;
END;
CREATE TRIGGER files_search_deleted AFTER DELETE ON files BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
END;
CREATE TRIGGER words_search_added AFTER INSERT ON file_words BEGIN
  DELETE FROM file_search WHERE rowid = (SELECT row FROM files WHERE id = NEW.file_id);
  INSERT INTO file_search (rowid, home, text) SELECT row, home_id, text FROM file_texts WHERE id = NEW.file_id;
END;
CREATE TRIGGER words_search_changed AFTER UPDATE ON file_words BEGIN
  DELETE FROM file_search WHERE rowid = (SELECT row FROM files WHERE id = NEW.file_id);
  INSERT INTO file_search (rowid, home, text) SELECT row, home_id, text FROM file_texts WHERE id = NEW.file_id;
END;
