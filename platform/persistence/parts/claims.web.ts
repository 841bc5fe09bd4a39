/** In milliseconds. */
const ANSWER_TIME = 500;

/** Tells the open windows of a browser who of them sends what. What nobody claims, a closed one has left. */
export function claimsOf(name: string) {
  /** What this window sends, and since when. Of two that ask at once the first has it. */
  const own = new Map<string, number>();
  const otherWindows = new BroadcastChannel(name);
  otherWindows.addEventListener('message', ({ data: asked }) => {
    const keys = [...own].flatMap(([key, since]) => (since < asked ? key : []));
    if (typeof asked === 'number') otherWindows.postMessage({ asked, keys });
  });

  /** Gives those of the `keys` that are this window's to send. */
  async function claim(keys: string[]): Promise<string[]> {
    if (!keys.length) return keys;
    const asked = Date.now() + Math.random();
    for (const key of keys) if (!own.has(key)) own.set(key, asked);
    const yieldTo = ({ data }: MessageEvent) => {
      // All windows hear what one of them is answered.
      if (data.asked === asked) for (const key of data.keys) own.delete(key);
    };
    otherWindows.addEventListener('message', yieldTo);
    otherWindows.postMessage(asked);
    await new Promise((resolve) => setTimeout(resolve, ANSWER_TIME));
    otherWindows.removeEventListener('message', yieldTo);
    return keys.filter((key) => own.has(key));
  }
  return { own, claim };
}
