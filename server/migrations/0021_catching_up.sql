-- What earlier versions left undone for stored files is done behind what people wait for. HEIC photos come first, since
-- some of them lie on their side; then documents whose text is not read yet. The newest of each come first.
DELETE FROM jobs WHERE kind IN ('decodeStoredHeic', 'readDocument');
INSERT INTO jobs (id, kind, subject, payload, run_at, created_at)
SELECT lower(hex(randomblob(12))), job, id, json_object('fileId', id), time, time FROM (
  SELECT 'decodeStoredHeic' AS job, id, row FROM files WHERE mime = 'image/heic' OR source = 'original.heic'
  UNION ALL
  SELECT 'readStoredDocument', id, row FROM files WHERE kind = 'pdf' AND id NOT IN (SELECT file_id FROM file_words)
), (SELECT strftime('%Y-%m-%dT%H:%M:%fZ', 'now') AS time)
ORDER BY job, row DESC;

-- The next job of a kind is found without a look at the thousands that wait behind it.
DROP INDEX jobs_due;
CREATE INDEX jobs_due ON jobs (kind, run_at);
