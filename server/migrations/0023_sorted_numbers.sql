-- Lists of folders are sorted by the value of numbers: "Rum 2" before "Rum 10".
ALTER TABLE cards ADD COLUMN sort_key TEXT NOT NULL DEFAULT ''; -- of titled(title)
UPDATE cards SET sort_key = title_key;
WITH RECURSIVE steps (row, done, rest) AS (
  SELECT row, '', title_key FROM cards WHERE title_key GLOB '*[0-9]*'
  UNION ALL
  SELECT row, done || substr(rest, 1, 1), substr(rest, 2) FROM steps WHERE rest GLOB '[^0-9]*'
  UNION ALL
  SELECT row, done || substr('0000000000', 1 + length(rest) - length(ltrim(rest, '0123456789')))
    || substr(rest, 1, length(rest) - length(ltrim(rest, '0123456789'))), ltrim(rest, '0123456789')
  FROM steps WHERE rest GLOB '[0-9]*'
)
UPDATE cards SET sort_key = done FROM steps WHERE steps.row = cards.row AND rest = '';

DROP INDEX cards_by_title;
DROP INDEX cards_untagged;
CREATE INDEX cards_by_title ON cards (home_id, title_key);
CREATE INDEX cards_sorted ON cards (home_id, sort_key, row);
CREATE INDEX cards_untagged ON cards (home_id, sort_key, row) WHERE tag_count = 0;
