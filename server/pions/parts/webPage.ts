import iconv from 'iconv-lite';
import { fetchSafely } from '../../fetchSafely.ts';
import { readHtml } from '../../readHtml.mjs';
import type { Settings } from '../../settings.ts';

const PATIENCE = 8_000;
/** What a page says about itself stands near its top. */
const MOST_BYTES = 2 * 1024 * 1024;
const LONGEST_TEXT = 300;
const LONGEST_ADDRESS = 2000;
/** Where browsers look when a page names none. */
const SITE_ICON = '/favicon.ico';

export interface WebPage {
  title?: string;
  description?: string;
  siteName?: string;
  image?: string;
  icon?: string;
  /** As it came, for those who know where else to look. Empty for what is no page, such as a film. */
  text: string;
}

function decode(bytes: Buffer, contentType: string) {
  const charset = /charset=["']?([\w-]+)/i.exec(`${contentType} ${bytes.toString('latin1', 0, 2048)}`)?.[1];
  try {
    const decoder = new TextDecoder(charset);
    // That of Node 20 loses the euro sign and the curly quotes of this one.
    return decoder.encoding === 'windows-1252' ? iconv.decode(bytes, 'windows-1252') : decoder.decode(bytes);
  } catch {
    return bytes.toString(); // a character set that nobody knows
  }
}

/** The app loads these as pictures, so nothing but the web will do. */
function webAddress(address: string | undefined, base: URL) {
  const url = address && address.length <= LONGEST_ADDRESS ? URL.parse(address, base.href) : null;
  return url && /^https?:$/.test(url.protocol) ? url.href : undefined;
}

/** The first of each: `og:title`, `icon`, `title` ... */
function statementsIn(html: string) {
  const said = new Map<string, string>();
  const note = (name: string, value: string | undefined) => {
    if (value?.trim() && !said.has(name)) said.set(name, value.trim());
  };
  let title: string | null = null;
  readHtml(
    html,
    {
      onopentag(tag, { property, name, content, rel, href }) {
        if (tag === 'title') title = '';
        if (tag === 'meta') note((property ?? name ?? '').toLowerCase(), content);
        if (tag === 'link') for (const kind of rel?.toLowerCase().split(/\s+/) ?? []) note(kind, href);
      },
      ontext(text) {
        if (title !== null) title += text;
      },
      onclosetag() {
        note('title', title ?? undefined);
        title = null;
      },
    },
    'body',
  );
  return said;
}

const shortened = (text: string | undefined) => text?.replace(/\s+/g, ' ').slice(0, LONGEST_TEXT);

/** What stands at an address that somebody typed, perhaps without "https". Null when it is away or private. */
export async function readWebPage(settings: Settings, typed: string): Promise<WebPage | null> {
  const address = /^[a-z]+:\/\//i.test(typed) ? typed : `https://${typed}`;
  const chunks: Buffer[] = [];
  try {
    const { url, body } = await fetchSafely(settings, address, PATIENCE);
    const type = body.headers['content-type'] ?? '';
    if (!/html|json/i.test(type)) {
      body.destroy();
      return { icon: webAddress(SITE_ICON, url), text: '' };
    }
    let size = 0;
    for await (const chunk of body) {
      chunks.push(chunk);
      size += chunk.length;
      if (size >= MOST_BYTES) break;
    }
    const text = decode(Buffer.concat(chunks), type);
    const said = statementsIn(text);
    return {
      title: shortened(said.get('og:title') ?? said.get('title')),
      description: shortened(said.get('og:description') ?? said.get('description')),
      siteName: shortened(said.get('og:site_name')),
      image: webAddress(said.get('og:image') ?? said.get('twitter:image'), url),
      icon: webAddress(said.get('apple-touch-icon') ?? said.get('icon') ?? SITE_ICON, url),
      text,
    };
  } catch {
    return null;
  }
}
