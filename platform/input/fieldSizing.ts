// On a phone a field of several lines grows with its text by itself.
