-- Of a picture that is stored anew, by a turn or by the server itself, the copy that an update made still names the old
-- folder. Here stands with which version it was replaced: until the next update, a return to the copy must find it.
DROP TRIGGER files_remade;
CREATE TRIGGER files_remade AFTER UPDATE OF key ON files WHEN NEW.key <> OLD.key BEGIN
  DELETE FROM discarded WHERE key = NEW.key;
  INSERT OR REPLACE INTO discarded (key, remove_at) VALUES (OLD.key, (SELECT max(name) FROM migrations));
END;
