import type { Database } from './db/database.ts';

/** What a socket notice can say. It carries ids only; the app then asks for the data. */
export interface Notices {
  /** A pion was added or changed, also by the server itself. */
  prefetchCard: { cardId: string; createdPionId?: string; updatedPionId?: string };
  prefetchCardActionPions: { cardId: string };
  prefetchCardTipPions: { cardId: string };
  /** A conversion, link page, product photo or video data is ready. */
  prefetchPion: { pionId: string; cardId?: string | null };
  /** Home facts, images, members or tags changed. */
  prefetchHome: { homeId: string };
  prefetchTimeline: {
    homeId: string;
    cardId?: string | null;
    createdPionId?: string;
    updatedPionId?: string;
  };
  prefetchShareHomeInvites: Record<string, never>;
  prefetchSuggestedAction: Record<string, never>;
  prefetchCardCrows: { cardId: string };
}
export type Notice = keyof Notices;

/** A push message. `payload.type` tells the app what it is; the words are chosen by each receiver's language. */
export interface Push {
  payload: { type: number } & Record<string, unknown>;
  title?: { en: string; sv: string };
  body?: { en: string; sv: string };
  /** The key of the notification settings that can switch it off. The sender's "sendPush" keys are obeyed with it. */
  setting?: string;
  /** On the phone, a message takes the place of an earlier one with the same tag. */
  tag?: string;
}

/** The ways out, put in when the server starts. */
export interface Channels {
  /** `except` is a session, or one window of it: its id, a space and the window's name. */
  emit(userIds: string[], notice: string, payload: object, except: string | null): void;
  push(userIds: string[], push: Push, exceptSession: string | null): void;
  close(sessionIds: string[]): void;
}

export class Notifier {
  constructor(
    private readonly db: Database,
    private readonly channels: Channels,
    private readonly exceptSession: string | null = null,
    private readonly exceptWindow = exceptSession,
  ) {}

  /**
   * The same, but silent towards the session that caused the change: it has its answer. All windows of a browser are one
   * session, so where the window is named, its others hear of the change.
   */
  except(sessionId: string | null, window?: string) {
    return new Notifier(this.db, this.channels, sessionId, window && `${sessionId} ${window}`);
  }

  /** Tells everybody who is a member of the home when the change is on disk. */
  home<N extends Notice>(homeId: string, notice: N, payload: Notices[N]) {
    this.db.afterCommit(() => this.channels.emit(this.members(homeId), notice, payload, this.exceptWindow));
  }

  user<N extends Notice>(userId: string, notice: N, payload: Notices[N]) {
    this.db.afterCommit(() => this.channels.emit([userId], notice, payload, this.exceptWindow));
  }

  /** A message on the phones of these people. */
  push(userIds: string | string[], push: Push) {
    this.db.afterCommit(() => this.channels.push([userIds].flat(), push, this.exceptSession));
  }

  /** Closes the sockets of sessions that are over. */
  endSessions(sessionIds: string[]) {
    this.db.afterCommit(() => this.channels.close(sessionIds));
  }

  /** The members of a home, without `except`: for `push`. */
  members(homeId: string, except: string | null = null): string[] {
    return this.db.list(
      'SELECT user_id FROM home_members WHERE home_id = ? AND user_id IS NOT ?',
      homeId,
      except,
    );
  }
}
