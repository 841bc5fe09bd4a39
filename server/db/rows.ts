// The rows of the tables, as the database gives them: yes and no are 1 and 0, JSON is text.
// Keep in step with schema.sql.

export interface UserRow {
  id: string;
  /**
   * Filled even for an account whose own address is lost. It then ends in LOST_ADDRESS, and no
   * mail can reach it.
   */
  email: string;
  email_confirmed: number;
  password_hash: string | null;
  first_name: string | null;
  last_name: string | null;
  role: number;
  source: string | null;
  language: string;
  accept_terms: number;
  accept_privacy: number;
  settings: string;
  image_id: string | null;
  blocked: number;
  created_at: string;
}

export interface SessionRow {
  id: string;
  /**
   * The token itself is not in the row. To find a session by its token, pass the token through
   * hash first and compare the results.
   */
  token_hash: string;
  user_id: string;
  created_at: string;
}

export interface DeviceRow {
  id: string;
  session_id: string;
  user_id: string;
  type: string | null;
  token: string;
  badge: number;
  updated_at: string;
}

export interface CodeRow {
  id: string;
  kind: string;
  /**
   * As with tokens, what a user hands in has to be hashed before it can be compared with this.
   */
  secret_hash: string;
  email: string;
  user_id: string | null;
  invitation_id: string | null;
  tries: number;
  created_at: string;
  expires_at: string;
}

export interface LoginTriesRow {
  /**
   * There is no id here, so a row is told apart by its user.
   */
  user_id: string;
  tries: number;
  locked_until: string | null;
}

export interface HomeRow {
  id: string;
  owner_id: string;
  title: string;
  email: string;
  language: string;
  apartment_number: string | null;
  address_line1: string | null;
  address_line2: string | null;
  zip_code: string | null;
  city: string | null;
  country: string | null;
  country_iso: string | null;
  municipality: string | null;
  /**
   * Test for null, not for falsiness: 0 is a valid latitude, and a valid longitude too.
   */
  lat: number | null;
  lon: number | null;
  property_name: string | null;
  type: string | null;
  ownership_type: string | null;
  building_society: string | null;
  /**
   * Parse it before use. Among other things it holds settings.timeZone, and
   * construction.constructionDate.date, which is a plain day such as 2026-10-31 and not a moment.
   */
  sections: string;
  questionnaire: string;
  image_id: string | null;
  creation_key: string | null;
  created_at: string;
  updated_at: string;
}

export interface InvitationRow {
  id: string;
  home_id: string;
  inviter_id: string;
  email: string;
  first_name: string | null;
  created_at: string;
  expires_at: string;
}

export interface FileRow {
  row: number;
  id: string;
  key: string;
  kind: string;
  home_id: string | null;
  owner_id: string | null;
  pion_id: string | null;
  position: number;
  /** Days on which it was found unused. Being taken out of its pion counts as the first. */
  released: number;
  parent_id: string | null;
  page: number | null;
  name: string | null;
  original: string;
  source: string | null;
  turns: number;
  mime: string;
  size: number;
  md5: string | null;
  width: number | null;
  height: number | null;
  average_color: string | null;
  sizes: string;
  status: string | null;
  pages: number | null;
  duration: number | null;
  recorded_date: string | null;
  caption: string | null;
  description: string | null;
  notes: string | null;
  annotations: string | null;
  payload: string;
  creation_key: string | null;
  created_at: string;
  updated_at: string;
}

export interface CardRow {
  /**
   * The number by which card_search refers to a card, through its rowid. Other rows refer to the
   * card by id instead.
   */
  row: number;
  id: string;
  home_id: string;
  title: string | null;
  /**
   * Made by titleKey, and has to be written again whenever the title changes. "Café" gives "cafe",
   * a separator and "café", while "Cafe" gives only "cafe", so the two sort together but stay
   * different.
   */
  title_key: string;
  /**
   * The title_key with its numbers padded to ten digits: "Rum 2" becomes "rum 0000000002" and so
   * comes before "rum 0000000010". Use it for order, and title_key for comparing titles.
   */
  sort_key: string;
  subtitle: string | null;
  owner_id: string | null;
  image_id: string | null;
  pion_count: number;
  tag_count: number;
  received_at: string | null;
  /**
   * A number, unlike created_at and updated_at, which are text, so it cannot be compared with them
   * directly.
   */
  changed_at: number;
  creation_key: string | null;
  created_at: string;
  updated_at: string;
}

export interface PionRow {
  row: number;
  id: string;
  home_id: string;
  card_id: string | null;
  type: string;
  /**
   * JSON text whose fields depend on the type. In a timeline entry, startDate is a day such as
   * 2026-10-31, without a time.
   */
  payload: string;
  position: number;
  reference_id: string | null;
  reference_position: number | null;
  creation_key: string | null;
  owner_id: string | null;
  auto_created: number;
  confirmed: number;
  created_at: string;
  updated_at: string;
}

export interface TaskListRow {
  id: string;
  home_id: string;
  title: string | null;
  description: string | null;
  color: string | null;
  icon: string | null;
  image_id: string | null;
  creation_key: string | null;
  owner_id: string | null;
  created_at: string;
  updated_at: string;
}

export interface TaskRow {
  id: string;
  home_id: string;
  list_id: string | null;
  title: string | null;
  description: string | null;
  /**
   * A day in the form 2026-10-31, as it was at the home. Turning it into a Date reads it as
   * midnight UTC, which can be the day before in zones west of that.
   */
  due_date: string | null;
  reminder: string | null;
  reminded_at: string | null;
  done: number;
  position: number;
  payload: string;
  creation_key: string | null;
  owner_id: string | null;
  created_at: string;
  updated_at: string;
}

export interface AssetRow {
  id: string;
  home_id: string;
  asset_id: string;
  product_id: string | null;
  partner: string | null;
  title: string | null;
  status: string | null;
  space_id: string | null;
  product_card_id: string | null;
  events: string;
  status_updates: string;
  payload: string;
  owner_id: string | null;
  created_at: string;
  updated_at: string;
}

export interface ShareLinkRow {
  id: string;
  token_hash: string;
  /**
   * Both this and task_list_id may be null, and the type does not say which is set, so check
   * before use.
   */
  card_id: string | null;
  task_list_id: string | null;
  pions: string | null;
  owner_id: string;
  created_at: string;
  expires_at: string;
}

/** The tables whose rows are asked for by their id. */
export interface Tables {
  /**
   * Each key is the name of the table as SQL has it, which ties a name to the type of its rows.
   * Rows with no id, such as LoginTriesRow, do not fit here.
   */
  users: UserRow;
  homes: HomeRow;
  files: FileRow;
  cards: CardRow;
  pions: PionRow;
  task_lists: TaskListRow;
  tasks: TaskRow;
  assets: AssetRow;
}

export interface JobRow {
  id: string;
  kind: string;
  subject: string | null;
  payload: string;
  /**
   * Text, so comparing or sorting it follows time only while all values share one form and zone,
   * as in 2026-10-31T19:30:41.318Z.
   */
  run_at: string;
  tries: number;
  created_at: string;
}
