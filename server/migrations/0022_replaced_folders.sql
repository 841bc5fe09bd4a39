-- Of a picture that is stored anew, by a turn or by the server itself, the copy that an update made still names the old
-- folder. `replaced_in` is the version that did so: until the next update, a return to the copy must find the folder.
-- All others go at the next sweep; no time says when, since clocks jump.
DROP TRIGGER files_deleted;
DROP TRIGGER files_remade;
ALTER TABLE discarded DROP COLUMN remove_at;
ALTER TABLE discarded ADD COLUMN replaced_in TEXT NOT NULL DEFAULT '';
CREATE TRIGGER files_deleted AFTER DELETE ON files BEGIN
  INSERT OR REPLACE INTO discarded (key) VALUES (OLD.key);
END;
CREATE TRIGGER files_remade AFTER UPDATE OF key ON files WHEN NEW.key <> OLD.key BEGIN
  DELETE FROM discarded WHERE key = NEW.key;
  INSERT OR REPLACE INTO discarded (key, replaced_in) VALUES (OLD.key, (SELECT max(name) FROM migrations));
END;
