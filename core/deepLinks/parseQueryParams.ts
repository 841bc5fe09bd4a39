/** The value of a key that stands without "=". */
const FLAG = 'true';

/** The keys and values of a link's query; a text without "?" is all query. Throws at a malformed escape. */
export const parseQueryParams = (url: string): Record<string, string> =>
  Object.fromEntries(
    url
      .slice(url.indexOf('?') + 1)
      .split('&')
      .map((segment) => {
        const [key, value = FLAG] = segment.split('=');
        return [key, decodeURIComponent(value)];
      }),
  );
