-- How much of each daily limit is used (`dailyLimits.ts`). Only today's rows count; older ones are deleted.
CREATE TABLE daily_uses (
  day TEXT NOT NULL,                               -- in UTC
  kind TEXT NOT NULL,
  subject_hash TEXT NOT NULL,                      -- of a person's id or a mail address
  uses INTEGER NOT NULL,
  PRIMARY KEY (day, kind, subject_hash)
) STRICT, WITHOUT ROWID;
