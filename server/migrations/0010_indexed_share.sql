-- Only the first 100,000 characters of a thing are entered into the search: a megabyte holds everybody up for a second.
-- The long texts come last, so that they never push a title out. What was entered before stays until it changes.
DROP VIEW pion_texts;
CREATE VIEW pion_texts AS
  SELECT row, substr(home_id, 1, 3) AS home, replace(replace(' ' || substr(concat_ws(' ',
    payload ->> 'title', payload ->> 'brand', payload ->> 'model', payload ->> 'productInfo', payload ->> 'serial',
    payload ->> 'documentName', payload ->> 'vendor', payload ->> 'eventTitle', payload ->> 'urlTitle',
    payload ->> 'url', payload ->> 'caption', payload ->> 'uploadedBy', payload ->> 'description',
    payload ->> 'content'), 1, 100000), char(10), ' '), ' ', '  ') AS text
  FROM pions WHERE type NOT IN ('card', 'pending', 'action', 'tip');

DROP VIEW file_texts;
CREATE VIEW file_texts AS
  SELECT row, id, substr(home_id, 1, 3) AS home, replace(replace(' ' || substr(concat_ws(' ',
    iif(kind = 'pdf', name, NULL), caption, description,
    (SELECT group_concat(concat_ws(' ', value ->> 'caption', value ->> 'description'), ' ')
       FROM json_each(coalesce(annotations, notes, '[]'))),
    (SELECT text FROM file_words WHERE file_id = files.id)), 1, 100000), char(10), ' '), ' ', '  ') AS text
  FROM files WHERE home_id IS NOT NULL;
