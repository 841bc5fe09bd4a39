-- When a folder, or anything that a list of all folders shows of it, was last changed. A device that was away asks for
-- those alone: a large home is tens of megabytes. Older changes count as none, and a new portrait of who made a thing too.
-- The time is no clock's, since those are set back: it goes on by one when somebody has been told of what changed in it.
CREATE TABLE card_clock (time INTEGER NOT NULL) STRICT;
INSERT INTO card_clock VALUES (1);
ALTER TABLE cards ADD COLUMN changed_at INTEGER NOT NULL DEFAULT 0;

CREATE TRIGGER cards_made AFTER INSERT ON cards BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock) WHERE row = NEW.row;
END;
-- The order of its tags is changed together with `updated_at`.
CREATE TRIGGER cards_changed AFTER UPDATE OF title, image_id, home_id, updated_at ON cards BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock) WHERE row = NEW.row;
END;
CREATE TRIGGER cards_tag_renamed AFTER UPDATE OF title ON cards WHEN NEW.title IS NOT OLD.title BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock)
    WHERE id IN (SELECT reference_id FROM pions WHERE card_id = NEW.id AND type = 'card');
END;
CREATE TRIGGER cards_content_changed AFTER UPDATE OF type, payload, updated_at ON pions WHEN NEW.card_id IS NOT NULL BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock) WHERE id = NEW.card_id;
END;
-- Some files are ready only a while after their item.
CREATE TRIGGER cards_files_changed
AFTER UPDATE OF pion_id, key, sizes, status, pages, duration, caption, description, notes ON files BEGIN
  UPDATE cards SET changed_at = (SELECT time FROM card_clock)
    WHERE image_id = NEW.id OR id = (SELECT card_id FROM pions WHERE id = NEW.pion_id);
END;

-- What comes and goes is counted already. One write does both, since a deletion can be of a hundred thousand things.
DROP TRIGGER pions_counted;
CREATE TRIGGER pions_counted AFTER INSERT ON pions WHEN NEW.card_id IS NOT NULL AND NEW.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count + 1, changed_at = (SELECT time FROM card_clock) WHERE id = NEW.card_id;
END;
DROP TRIGGER pions_uncounted;
CREATE TRIGGER pions_uncounted AFTER DELETE ON pions WHEN OLD.card_id IS NOT NULL AND OLD.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count - 1, changed_at = (SELECT time FROM card_clock) WHERE id = OLD.card_id;
END;
DROP TRIGGER pions_recounted;
CREATE TRIGGER pions_recounted AFTER UPDATE OF card_id ON pions
WHEN NEW.card_id IS NOT OLD.card_id AND NEW.type NOT IN ('action', 'tip') BEGIN
  UPDATE cards SET pion_count = pion_count - 1, changed_at = (SELECT time FROM card_clock) WHERE id = OLD.card_id;
  UPDATE cards SET pion_count = pion_count + 1, changed_at = (SELECT time FROM card_clock),
    received_at = NEW.updated_at WHERE id = NEW.card_id;
END;
DROP TRIGGER tags_counted;
CREATE TRIGGER tags_counted AFTER INSERT ON pions WHEN NEW.type = 'card' BEGIN
  UPDATE cards SET tag_count = tag_count + 1, changed_at = (SELECT time FROM card_clock) WHERE id = NEW.reference_id;
END;
DROP TRIGGER tags_uncounted;
CREATE TRIGGER tags_uncounted AFTER DELETE ON pions WHEN OLD.type = 'card' BEGIN
  UPDATE cards SET tag_count = tag_count - 1, changed_at = (SELECT time FROM card_clock) WHERE id = OLD.reference_id;
END;
