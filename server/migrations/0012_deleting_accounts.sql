-- Without it, deleting an account reads every file of the server.
CREATE INDEX files_owner ON files (owner_id);

-- Leaving a home goes through what the member has not seen, and no longer through all that the home holds.
DROP TRIGGER members_left;
CREATE TRIGGER members_left AFTER DELETE ON home_members BEGIN
  DELETE FROM unseen_pions WHERE user_id = OLD.user_id
    AND (SELECT home_id FROM pions WHERE id = pion_id) = OLD.home_id;
END;
