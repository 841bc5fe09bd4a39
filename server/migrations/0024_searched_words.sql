-- What people write and what they search for are entered alike, so that "wc" finds "Badrum/WC", "cafe" finds "Café" and
-- "0701234567" finds "070-123 45 67". `search/match.ts` does the same to what is typed: change both.
CREATE TABLE search_letters (written TEXT PRIMARY KEY, entered TEXT NOT NULL) STRICT, WITHOUT ROWID;
-- A word also ends at these.
INSERT INTO search_letters SELECT value, ' ' FROM json_each('["\t","\n","\r","\u00a0","\u2009","\u202f","!","\"","#","$",
  "%","&","''","(",")","*","+",",","-",".","/",":",";","<","=",">","?","@","[","\\","]","^","_","`","{","|","}","~","«",
  "·","»","–","—","‘","’","“","”","„","•","…"]');
-- The index leaves out accents, but å, ä and ö are letters of their own, so others stand for them. Some devices write
-- them as a letter and its dots.
INSERT INTO search_letters SELECT value, 'ꜳ' FROM json_each('["å","Å","a\u030a","A\u030a"]');
INSERT INTO search_letters SELECT value, 'æ' FROM json_each('["ä","Ä","a\u0308","A\u0308"]');
INSERT INTO search_letters SELECT value, 'ø' FROM json_each('["ö","Ö","o\u0308","O\u0308"]');

CREATE VIEW written_texts AS
  SELECT 'cards' AS source, row, id, home_id, title AS text FROM cards WHERE title IS NOT NULL
  UNION ALL
  SELECT 'pions', row, id, home_id, concat_ws(' ',
    payload ->> 'title', payload ->> 'brand', payload ->> 'model', payload ->> 'productInfo', payload ->> 'serial',
    payload ->> 'documentName', payload ->> 'vendor', payload ->> 'eventTitle', payload ->> 'urlTitle',
    payload ->> 'url', payload ->> 'caption', payload ->> 'uploadedBy', payload ->> 'description',
    payload ->> 'content')
  FROM pions WHERE type NOT IN ('card', 'pending', 'action', 'tip')
  UNION ALL
  SELECT 'files', row, id, home_id, concat_ws(' ',
    iif(kind = 'pdf', name, NULL), caption, description,
    (SELECT group_concat(concat_ws(' ', value ->> 'caption', value ->> 'description'), ' ')
       FROM json_each(coalesce(annotations, notes, '[]'))),
    (SELECT text FROM file_words WHERE file_id = files.id))
  FROM files WHERE home_id IS NOT NULL;

-- Two spaces before each word. Numbers come once more at the end, in one piece with the word before: "tel070123".
CREATE VIEW entered_texts AS SELECT source, row, id, substr(home_id, 1, 3) AS home, (
  WITH RECURSIVE
    folded (text, letter) AS (
      SELECT substr(written_texts.text, 1, 100000), ''
      UNION ALL
      SELECT replace(text, written, entered), written FROM folded CROSS JOIN search_letters
        WHERE written = (SELECT min(written) FROM search_letters WHERE written > letter AND instr(text, written))
    ),
    words AS (
      SELECT value AS word, value GLOB '[0-9]*' AS is_number, lead(value GLOB '[0-9]*') OVER (ORDER BY key) AS has_number
        FROM (SELECT text FROM folded ORDER BY letter DESC LIMIT 1),
          json_each('[' || replace(json_quote(text), ' ', '","') || ']') WHERE value <> ''
    )
  SELECT concat(group_concat('  ' || word, ''),
    group_concat(iif(is_number, '', '  ') || word, '') FILTER (WHERE is_number OR has_number)) FROM words
) AS text FROM written_texts;

DROP VIEW card_texts;
DROP VIEW pion_texts;
DROP VIEW file_texts;
CREATE VIEW card_texts AS SELECT row, home, text FROM entered_texts WHERE source = 'cards';
CREATE VIEW pion_texts AS SELECT row, home, text FROM entered_texts WHERE source = 'pions';
CREATE VIEW file_texts AS SELECT row, id, home, text FROM entered_texts WHERE source = 'files';

DROP TABLE card_search;
DROP TABLE pion_search;
DROP TABLE file_search;
CREATE VIRTUAL TABLE card_search USING
  fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram remove_diacritics 1');
CREATE VIRTUAL TABLE pion_search USING
  fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram remove_diacritics 1');
CREATE VIRTUAL TABLE file_search USING
  fts5 (home, text, content = '', contentless_delete = 1, tokenize = 'trigram remove_diacritics 1');

INSERT INTO card_search (rowid, home, text) SELECT row, home, text FROM card_texts;
INSERT INTO pion_search (rowid, home, text) SELECT row, home, text FROM pion_texts;
-- Long documents are entered behind what people wait for.
INSERT INTO moved_texts SELECT 'files', row FROM files WHERE home_id IS NOT NULL ON CONFLICT DO NOTHING;
INSERT INTO jobs (id, kind, subject, payload, run_at, created_at)
  SELECT lower(hex(randomblob(12))), 'indexMoved', 'all', '{}', time, time
  FROM (SELECT strftime('%Y-%m-%dT%H:%M:%fZ', 'now') AS time) WHERE EXISTS (SELECT 1 FROM moved_texts);
