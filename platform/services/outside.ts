/**
 * Services outside the home (analytics, error reports, customer messages) are optional: each has an address of its
 * own in the build's settings and does nothing without it.
 */
export const post = async (address: string, body: string, contentType = 'application/json') => {
  try {
    await fetch(address, { method: 'POST', headers: { 'Content-Type': contentType }, body });
  } catch {
    // A lost message must never disturb the app.
  }
};

const PERSONAL: [RegExp, string][] = [
  [/[^\s"'<>:;,()=]+@[^\s"'<>:;,()=]+\.[a-z]{2,}/gi, '[e-mail]'],
  [/\bBearer\s+\S+|\beyJ[\w-]+(\.[\w-]+)+/g, '[token]'],
  [/(\w*(?:token|password|secret|key))=[^&\s"]+/gi, '$1=[hidden]'],
];

/** A copy in which no text holds an e-mail address or a token, whoever put it there. */
export const withoutPersonalData = <T>(value: T): T =>
  JSON.parse(JSON.stringify(value), (_, part) =>
    typeof part === 'string'
      ? PERSONAL.reduce((text, [found, mark]) => text.replace(found, mark), part)
      : part,
  );
