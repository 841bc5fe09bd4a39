import type { FastifyReply, FastifyRequest } from 'fastify';

/** What is received into memory, of all requests under way. */
const MOST_BYTES = 256 * 1024 * 1024;

/** The app takes a 503 without errors for a lost answer, as from a proxy, and sends the request again. */
export class Busy extends Error {
  readonly statusCode = 503;
}

/**
 * The memory that bodies take, by who sends them. Nobody may have more of it than is still free: so a flood leaves room for
 * the rest of the household.
 */
export class BodyMemory {
  private readonly taken = new Map<string, number>();

  /** Counts until the answer has left or the connection is gone. */
  take(who: string, bytes: number, reply: FastifyReply) {
    const own = this.of(who) + bytes;
    const all = [...this.taken.values()].reduce((sum, some) => sum + some, 0);
    if (own > MOST_BYTES - all) throw new Busy('Too much is being sent at once.');
    this.taken.set(who, own);
    reply.raw.once('close', () => {
      const left = this.of(who) - bytes;
      if (left > 0) this.taken.set(who, left);
      else this.taken.delete(who);
    });
  }

  private of(who: string) {
    return this.taken.get(who) ?? 0;
  }
}

/** What a body may be long, as its header says; without one it may be of any length. */
export const announcedLength = ({ headers }: FastifyRequest) =>
  headers['transfer-encoding'] ? Number.POSITIVE_INFINITY : Number(headers['content-length'] ?? 0);
