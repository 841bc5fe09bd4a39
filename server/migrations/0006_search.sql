-- The search follows every change by itself. It keeps every run of three characters, so that a part of a compound word
-- finds the whole, and two spaces before each word, so that one or two letters find a beginning. `home` is the first
-- three characters of the home's id: a search reads next to nothing of other homes, and checks the rest in the rows.
--   card_search MATCH 'home:"4f2" AND text:("bath")'  and rowid = cards.row.
CREATE VIRTUAL TABLE card_search USING fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram');
CREATE VIRTUAL TABLE pion_search USING fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram');
CREATE VIRTUAL TABLE file_search USING fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram');

CREATE VIEW card_texts AS
  SELECT row, substr(home_id, 1, 3) AS home, replace(' ' || title, ' ', '  ') AS text FROM cards WHERE title IS NOT NULL;

CREATE TRIGGER cards_search_added AFTER INSERT ON cards BEGIN
  INSERT INTO card_search (rowid, home, text) SELECT row, home, text FROM card_texts WHERE row = NEW.row;
END;
CREATE TRIGGER cards_search_changed AFTER UPDATE OF title, home_id ON cards BEGIN
  DELETE FROM card_search WHERE rowid = OLD.row;
  INSERT INTO card_search (rowid, home, text) SELECT row, home, text FROM card_texts WHERE row = NEW.row;
END;
CREATE TRIGGER cards_search_deleted AFTER DELETE ON cards BEGIN
  DELETE FROM card_search WHERE rowid = OLD.row;
END;

-- The texts of a pion that people would search for.
CREATE VIEW pion_texts AS
  SELECT row, substr(home_id, 1, 3) AS home, replace(replace(' ' || concat_ws(' ',
    payload ->> 'title', payload ->> 'content', payload ->> 'brand', payload ->> 'model', payload ->> 'productInfo',
    payload ->> 'serial', payload ->> 'documentName', payload ->> 'vendor', payload ->> 'description',
    payload ->> 'eventTitle', payload ->> 'urlTitle', payload ->> 'url', payload ->> 'caption',
    payload ->> 'uploadedBy'), char(10), ' '), ' ', '  ') AS text
  FROM pions WHERE type NOT IN ('card', 'pending', 'action', 'tip');

CREATE TRIGGER pions_search_added AFTER INSERT ON pions BEGIN
  INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts WHERE row = NEW.row;
END;
CREATE TRIGGER pions_search_changed AFTER UPDATE OF payload, type, home_id ON pions BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
  INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts WHERE row = NEW.row;
END;
CREATE TRIGGER pions_search_deleted AFTER DELETE ON pions BEGIN
  DELETE FROM pion_search WHERE rowid = OLD.row;
END;

-- Files in a home: caption, description, page notes, the recognised words, and of documents the name.
CREATE VIEW file_texts AS
  SELECT row, id, substr(home_id, 1, 3) AS home, replace(replace(' ' || concat_ws(' ',
    iif(kind = 'pdf', name, NULL), caption, description,
    (SELECT group_concat(concat_ws(' ', value ->> 'caption', value ->> 'description'), ' ')
       FROM json_each(coalesce(annotations, notes, '[]'))),
    (SELECT text FROM file_words WHERE file_id = files.id)), char(10), ' '), ' ', '  ') AS text
  FROM files WHERE home_id IS NOT NULL;

CREATE TRIGGER files_search_added AFTER INSERT ON files BEGIN
  DELETE FROM file_search WHERE rowid = NEW.row;   -- putting it into a pion may have entered it already
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = NEW.row;
END;
CREATE TRIGGER files_search_changed AFTER UPDATE OF name, caption, description, annotations, notes, home_id ON files BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE row = NEW.row;
END;
CREATE TRIGGER files_search_deleted AFTER DELETE ON files BEGIN
  DELETE FROM file_search WHERE rowid = OLD.row;
END;
CREATE TRIGGER words_search_added AFTER INSERT ON file_words BEGIN
  DELETE FROM file_search WHERE rowid = (SELECT row FROM files WHERE id = NEW.file_id);
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE id = NEW.file_id;
END;
CREATE TRIGGER words_search_changed AFTER UPDATE ON file_words BEGIN
  DELETE FROM file_search WHERE rowid = (SELECT row FROM files WHERE id = NEW.file_id);
  INSERT INTO file_search (rowid, home, text) SELECT row, home, text FROM file_texts WHERE id = NEW.file_id;
END;
