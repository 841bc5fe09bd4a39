import { Html, html } from '../http/page.ts';
import { articleText } from './catalogue.ts';

// A phone is to hold the longest word of a Swedish title.
const STYLE = `body{margin:0;background:#f7f6f2;color:#222;font:18px/1.6 system-ui,sans-serif}
main{max-width:38rem;margin:auto;padding:0 1.25rem 4rem}
img{display:block;width:100%;max-height:50vh;object-fit:cover;border-radius:0 0 1rem 1rem}
h1{font-size:min(2rem,7.5vw);line-height:1.2;margin:2rem 0 .25rem}
.subtitle{margin:0 0 2rem;color:#666}`;

/** The page of an article by its file name, "insurance_en.html"; nothing for other names. */
export function articlePage(name: string, origin: string): string | undefined {
  const [, key = '', language] = /^([\w-]+)_(en|sv)\.html$/.exec(name) ?? [];
  const text = language && articleText(key, language as 'en' | 'sv');
  if (!text) return undefined;
  return html`<!doctype html>
<html lang="${language}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width">
<title>${text.title}</title>
<style>${new Html(STYLE)}</style>
<main>
<img src="${origin}/bucket/articles/${key}.webp" alt="">
<h1>${text.title}</h1>
<p class="subtitle">${text.subtitle}</p>
${text.body.map((paragraph) => html`<p>${paragraph}</p>`)}
</main>`.text;
}
