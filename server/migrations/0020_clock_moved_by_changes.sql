-- The time of the folders goes on with each change, and no longer with each question: a full disk can still be read.
-- So it is always later than that of any folder.
UPDATE card_clock SET time = time + 1;
CREATE TRIGGER cards_clock_moved AFTER UPDATE OF changed_at ON cards BEGIN
  UPDATE card_clock SET time = time + 1;
END;
