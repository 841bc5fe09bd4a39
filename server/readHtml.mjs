import { Parser } from 'htmlparser2';

/** No honest page lies deeper, and every level makes all that follows slower to read. */
const DEEPEST = 1000;

export function readHtml(html, handler, until) {
  let depth = 0;
  const parser = new Parser({
    ...handler,
    onopentag(tag, ...more) {
      depth += 1;
      if (depth > DEEPEST || tag === until) parser.pause();
      else handler.onopentag?.(tag, ...more);
    },
    onclosetag(...closed) {
      depth -= 1;
      handler.onclosetag?.(...closed);
    },
  });
  parser.end(html);
}
