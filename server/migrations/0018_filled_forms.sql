-- What was filled into a document is searched too, so each is read again. Until then the search keeps what it knows.
DELETE FROM file_words WHERE file_id IN (SELECT id FROM files WHERE kind = 'pdf');
