-- Times are ISO 8601 text in UTC, ids are random text, yes and no are 1 and 0.

CREATE TABLE users (
  id TEXT PRIMARY KEY,
  email TEXT NOT NULL UNIQUE CHECK (email = lower(email)),
  email_confirmed INTEGER NOT NULL DEFAULT 0,
  password_hash TEXT,                              -- none: signs in through a provider only
  first_name TEXT,
  last_name TEXT,
  role INTEGER NOT NULL DEFAULT 1,                 -- 1 user, 2 developer, 3 helper, 4 administrator, 5 super administrator
  source TEXT,
  language TEXT NOT NULL DEFAULT 'en' CHECK (language IN ('en', 'sv')),
  accept_terms INTEGER NOT NULL DEFAULT 0,
  accept_privacy INTEGER NOT NULL DEFAULT 0,
  settings TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(settings)), -- a missing key counts as on
  image_id TEXT REFERENCES files (id) ON DELETE SET NULL,
  blocked INTEGER NOT NULL DEFAULT 0,
  created_at TEXT NOT NULL
) STRICT;
CREATE INDEX users_image ON users (image_id) WHERE image_id IS NOT NULL;

-- Sign-in through somebody else: the provider's own id of the person.
CREATE TABLE providers (
  provider TEXT NOT NULL CHECK (provider IN ('google', 'facebook', 'apple')),
  subject TEXT NOT NULL,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  PRIMARY KEY (provider, subject)
) STRICT, WITHOUT ROWID;
CREATE INDEX providers_user ON providers (user_id);

-- A session lives as long as its row. Only the hash of its token is kept.
CREATE TABLE sessions (
  id TEXT PRIMARY KEY,
  token_hash TEXT NOT NULL UNIQUE,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  created_at TEXT NOT NULL
) STRICT;
CREATE INDEX sessions_user ON sessions (user_id);

-- A device goes with its session, so that a signed-out phone gets no more push messages.
CREATE TABLE devices (
  id TEXT PRIMARY KEY,
  session_id TEXT NOT NULL REFERENCES sessions (id) ON DELETE CASCADE,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  type TEXT,
  token TEXT NOT NULL,
  badge INTEGER NOT NULL DEFAULT 0,
  updated_at TEXT NOT NULL
) STRICT;
CREATE INDEX devices_user ON devices (user_id);
CREATE INDEX devices_session ON devices (session_id);

CREATE TABLE login_tries (
  user_id TEXT PRIMARY KEY REFERENCES users (id) ON DELETE CASCADE,
  tries INTEGER NOT NULL DEFAULT 0,
  locked_until TEXT
) STRICT;

-- Secrets that went out by mail: reset links, links that confirm an address, six-digit codes.
-- 'opened' and 'signedUp' are the two halves of a confirmation, each waiting for the other.
CREATE TABLE codes (
  id TEXT PRIMARY KEY,
  kind TEXT NOT NULL CHECK (kind IN ('reset', 'changeEmail', 'confirm', 'opened', 'signedUp')),
  secret_hash TEXT NOT NULL,
  email TEXT NOT NULL,
  user_id TEXT REFERENCES users (id) ON DELETE CASCADE,
  invitation_id TEXT REFERENCES invitations (id) ON DELETE CASCADE,
  tries INTEGER NOT NULL DEFAULT 0,
  created_at TEXT NOT NULL,
  expires_at TEXT NOT NULL
) STRICT;
CREATE INDEX codes_secret ON codes (secret_hash);
CREATE INDEX codes_user ON codes (user_id, kind);
CREATE INDEX codes_email ON codes (email, kind);
CREATE INDEX codes_invitation ON codes (invitation_id) WHERE invitation_id IS NOT NULL;

CREATE TABLE homes (
  id TEXT PRIMARY KEY,
  owner_id TEXT NOT NULL REFERENCES users (id),    -- an owner's account goes only after the home has a successor
  title TEXT NOT NULL,
  email TEXT NOT NULL UNIQUE CHECK (email = lower(email)), -- mail to it lands in the inbox
  language TEXT NOT NULL DEFAULT 'en',
  apartment_number TEXT,
  address_line1 TEXT,
  address_line2 TEXT,
  zip_code TEXT,
  city TEXT,
  country TEXT,
  country_iso TEXT,
  municipality TEXT,
  lat REAL,
  lon REAL,
  property_name TEXT,
  type TEXT CHECK (type IS NULL OR json_valid(type)),
  ownership_type TEXT,
  building_society TEXT,
  -- {basicInfo: {...}, settings: {...}, ..., valuation: [...]}: json_patch merges a section, null clears
  sections TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(sections)),
  questionnaire TEXT NOT NULL DEFAULT '{}' CHECK (json_valid(questionnaire)), -- ownershipTiming, peopleInHome, otherProperties
  image_id TEXT REFERENCES files (id) ON DELETE SET NULL,
  created_at TEXT NOT NULL,
  updated_at TEXT NOT NULL
) STRICT;
CREATE INDEX homes_owner ON homes (owner_id);
CREATE INDEX homes_image ON homes (image_id) WHERE image_id IS NOT NULL;

-- Who may see a home. The order of homes is each member's own.
CREATE TABLE home_members (
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  position INTEGER NOT NULL DEFAULT 0,
  joined_at TEXT NOT NULL,
  PRIMARY KEY (home_id, user_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX home_members_user ON home_members (user_id, position);

-- The tags on top of a member's home. Each is a folder of that home.
CREATE TABLE shortcuts (
  user_id TEXT NOT NULL,
  home_id TEXT NOT NULL,
  card_id TEXT NOT NULL,
  position INTEGER NOT NULL,                       -- from 1
  PRIMARY KEY (user_id, home_id, card_id),
  FOREIGN KEY (home_id, user_id) REFERENCES home_members (home_id, user_id) ON DELETE CASCADE,
  FOREIGN KEY (card_id) REFERENCES cards (id) ON DELETE CASCADE
) STRICT, WITHOUT ROWID;
CREATE INDEX shortcuts_member ON shortcuts (home_id, user_id);
CREATE INDEX shortcuts_card ON shortcuts (card_id);

-- The gallery of a home.
CREATE TABLE home_images (
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  file_id TEXT NOT NULL REFERENCES files (id) ON DELETE CASCADE,
  position INTEGER NOT NULL,
  PRIMARY KEY (home_id, file_id)
) STRICT, WITHOUT ROWID;
CREATE INDEX home_images_file ON home_images (file_id);

-- An open invitation. Its row goes when it is accepted, declined or recalled.
CREATE TABLE invitations (
  id TEXT PRIMARY KEY,
  home_id TEXT NOT NULL REFERENCES homes (id) ON DELETE CASCADE,
  inviter_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
  email TEXT NOT NULL CHECK (email = lower(email)),
  first_name TEXT,
  created_at TEXT NOT NULL,
  expires_at TEXT NOT NULL,
  UNIQUE (home_id, email)
) STRICT;
CREATE INDEX invitations_email ON invitations (email);
CREATE INDEX invitations_inviter ON invitations (inviter_id);
