-- The large size of a long picture was so narrow that nobody could read what stands on it. Its original serves in place of it.
UPDATE files SET sizes = json_remove(sizes, '$.large')
WHERE kind = 'image' AND max(width, height) > 2 * min(width, height) AND width * height <= 24000000;
