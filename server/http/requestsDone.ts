/** In bytes, for the answers of all people together. A change of an item takes some thousands. */
const ROOM = 16 * 1024 * 1024;
/** What each answer takes beside its texts. */
const FRAME = 1000;

interface Answer {
  data: Record<string, unknown>;
  size: number;
}

/**
 * Answers what comes twice under one id with its first answer. An app that may be about to end sends a change before the
 * earlier one has an answer, and takes that along: so the earlier one may come late, and must undo nothing.
 */
export class RequestsDone {
  private readonly running = new Map<string, Promise<Answer>>();
  /** The oldest first. */
  private readonly done = new Map<string, Answer>();
  private room = ROOM;

  /** One that has failed is done anew. */
  async once(id: string, work: () => Promise<Answer>): Promise<Answer> {
    const known = this.done.get(id) ?? this.running.get(id);
    if (known) return known;
    const running = work();
    this.running.set(id, running);
    try {
      const answer = await running;
      this.keep(id, answer);
      return answer;
    } finally {
      this.running.delete(id);
    }
  }

  private keep(id: string, answer: Answer) {
    this.done.set(id, answer);
    this.room -= answer.size + FRAME;
    for (const [oldest, { size }] of this.done) {
      if (this.room >= 0) return;
      this.done.delete(oldest);
      this.room += size + FRAME;
    }
  }
}
