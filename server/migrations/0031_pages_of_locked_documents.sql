-- Receipts whose document needs a password had no pages, and could not be opened. Now they get one that says so.
INSERT INTO jobs (id, kind, subject, payload, run_at, created_at)
SELECT lower(hex(randomblob(12))), 'makeReceiptPages', id, json_object('pionId', id), time, time
FROM pions, (SELECT strftime('%Y-%m-%dT%H:%M:%fZ', 'now') AS time)
WHERE type = 'receipt' AND payload ->> 'status' = 'convertionError';
