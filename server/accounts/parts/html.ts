/** Text that is HTML already. */
export class Html {
  readonly text: string;

  constructor(text: string) {
    this.text = text;
  }
}

const SIGNS: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;', "'": '&#39;' };

const toHtml = (value: unknown): string =>
  value instanceof Html
    ? value.text
    : Array.isArray(value)
      ? value.map(toHtml).join('')
      : value === null || value === undefined || value === false
        ? ''
        : String(value).replace(/[&<>"']/g, (sign) => SIGNS[sign] as string);

/** html`<p>${text}</p>`: values are escaped, lists are joined, and nothing stands for null, undefined and false. */
export const html = (parts: TemplateStringsArray, ...values: unknown[]) =>
  new Html(String.raw({ raw: parts }, ...values.map(toHtml)));
