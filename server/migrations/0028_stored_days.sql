-- Where somebody chose a day, earlier apps sent a moment. Which day it was depends on the home's time zone, and those SQL
-- does not know: `db/storedDays.ts` does the rest.
SELECT 1;
