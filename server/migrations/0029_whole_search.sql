-- Where long texts are changed again and again, the database damages the index as it tidies away what was deleted from it:
-- by then no item could be saved. It does without: deleted entries go when parts of the index are merged anyway.
INSERT INTO card_search (card_search, rank) VALUES ('deletemerge', 0);
INSERT INTO pion_search (pion_search, rank) VALUES ('deletemerge', 0);
INSERT INTO file_search (file_search, rank) VALUES ('deletemerge', 0);
