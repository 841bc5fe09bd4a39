/*
 * Builds the page that shows one shared list in English or Swedish. listPage splits the tasks into
 * open and completed ones and has row() write a form for each, with a tick and, where there is
 * something to move past, two arrows. The buttons carry the wished state or the id of a neighbour,
 * so the forms work as plain posts. The script relies on the same ids, names and aria-checked
 * values, so markup, style and script must be changed together.
 */
import { writtenDay } from '../../days.ts';
import type { TaskListRow, TaskRow } from '../../db/rows.ts';
import { html, type Page } from '../../http/page.ts';
import type { Language } from '../../messages.ts';
import { isOverdue } from './calendar.ts';

/**
 * Sent with status 404 when a token leads to no list, for whatever reason. The keys are the
 * languages, as in TEXTS.
 */
export const ENDED = {
  en: { title: 'This link has ended', text: 'Ask the person who shared the list for a new one.' },
  sv: { title: 'Länken gäller inte längre', text: 'Be den som delade listan om en ny.' },
};

/**
 * Both languages need the same keys, since the page picks one set and reads on from there.
 * `locale` is for writing dates.
 */
const TEXTS = {
  en: {
    locale: 'en-GB',
    untitled: 'Tasks',
    empty: 'There are no tasks in this list.',
    completed: 'Completed',
    due: 'Due',
    overdue: 'Was due',
    up: 'Move up',
    down: 'Move down',
    failed: 'That could not be saved. Check your connection and try again.',
  },
  sv: {
    locale: 'sv-SE',
    untitled: 'Uppgifter',
    empty: 'Det finns inga uppgifter i den här listan.',
    completed: 'Avklarade',
    due: 'Ska vara klart',
    overdue: 'Skulle vara klart',
    up: 'Flytta upp',
    down: 'Flytta ner',
    failed: 'Det gick inte att spara. Kontrollera anslutningen och försök igen.',
  },
};

/**
 * The rule with two :has() hides the arrows while a list holds both ticked and open tasks. The
 * server sends the two kinds in separate lists, so this mix arises only between a press and the
 * exchange of the page. Ticks have a role and stay visible; visibility rather than display keeps
 * the rows from shifting.
 */
const STYLE = `
h2{margin:1.5rem 0 .5rem;color:var(--quiet);font-size:1rem}
p{margin:0;white-space:pre-line}
ul.card{margin-top:1rem;padding:0 .25rem;list-style:none}
h2+ul.card{margin-top:0}
li+li{border-top:1px solid var(--line)}
li form{display:flex;align-items:flex-start;padding:.25rem 0}
li div{flex:1;min-width:0;padding:.55rem 0}
button{flex:none;display:grid;place-items:center;width:2.75rem;height:2.75rem;padding:0;border:0;border-radius:.5rem;background:none;color:var(--quiet);cursor:pointer}
button:disabled{opacity:.25;cursor:default}
svg{width:1.5rem;height:1.5rem;fill:none;stroke:currentColor;stroke-width:2;stroke-linecap:round;stroke-linejoin:round}
[role=checkbox] svg{border:2px solid;border-radius:50%;stroke:none}
[aria-checked=true] svg{border-color:transparent;background:var(--colour);stroke:#fff;stroke-width:3}
[aria-checked=true]+div>:first-child{color:var(--quiet);text-decoration:line-through}
ul:has([aria-checked=true]):has([aria-checked=false]) button:not([role]){visibility:hidden}
.tag{display:inline-block;margin:.25rem .25rem 0 0;padding:0 .6rem;border-radius:1rem;background:var(--paper)}
.late{color:var(--red)}
#failed{position:sticky;bottom:1rem}
`;

/**
 * The forms work without it. With it the page keeps its place, and quick presses are sent one after the other. Ticked tasks
 * leave theirs only when no more are ticked: the next press is meant for what stands there. Until then a list shows no arrows:
 * they would move a task past others than those that are seen. An arrow moves past whatever the press before it has left
 * there. What fails is sent once more.
 */
const SCRIPT = `
let queue = Promise.resolve();
let presses = 0;
let page = document;
const send = async (body) => {
  const answer = await fetch(location.href, { method: 'POST', body });
  if (!answer.ok && answer.status !== 404) throw new Error();
  return new DOMParser().parseFromString(await answer.text(), 'text/html');
};
addEventListener('submit', (event) => {
  event.preventDefault();
  const press = ++presses;
  const { submitter: button, target } = event;
  const { id, name } = button;
  const before = button.getAttribute('aria-checked');
  const value = { true: 'open', false: 'done' }[before] ?? button.value;
  const given = [...new FormData(target)];
  if (before) button.setAttribute('aria-checked', value === 'done');
  queue = queue.then(async () => {
    const now = before ? value : page.getElementById(id)?.value;
    const body = new URLSearchParams([...given, [name, now ?? '']]);
    try {
      page = await send(body).catch(() => send(body));
      setTimeout(() => {
        if (press !== presses) return;
        document.querySelector('main').replaceWith(page.querySelector('main'));
        page = document;
        document.getElementById(id)?.focus({ preventScroll: true });
      }, before ? 1000 : 0);
    } catch {
      if (before) button.setAttribute('aria-checked', button.getAttribute('aria-checked') !== 'true');
      document.getElementById('failed')?.removeAttribute('hidden');
    }
  });
});
`;

interface View {
  list: TaskListRow;
  /**
   * In the order of the list, done and open ones mixed.
   */
  tasks: TaskRow[];
  /** The titles of each task's folders. */
  tags: Map<string, { title: string }[]>;
  language: Language;
  /**
   * A day such as "2031-01-30", as it is in the home's time zone. It is handed in, so that nothing
   * here reads a clock.
   */
  today: string;
}

/**
 * Made with html, like the other parts, so that it enters the page as markup and not as escaped
 * text. It is hidden from screen readers because the buttons have labels of their own.
 */
const icon = (path: string) => html`<svg viewBox="0 0 24 24" aria-hidden="true"><path d="${path}"/></svg>`;
const ICONS = { tick: icon('m6 12.5 4 4 8-9'), up: icon('m6 15 6-6 6 6'), down: icon('m6 9 6 6 6-6') };

/**
 * A task without a due date gets no line at all.
 */
function dueDate({ due_date, done }: TaskRow, { language, today }: View) {
  if (!due_date) return null;
  // A done task is not called late, however old its date. One that is due today is not late
  // either: "2031-01-30" is overdue from "2031-01-31" on.
  const late = !done && isOverdue(due_date, today);
  const texts = TEXTS[language];
  return html`<p class="quiet${late && ' late'}">${late ? texts.overdue : texts.due} ${writtenDay(due_date, texts.locale)}</p>`;
}

/**
 * `among` is the part of the list that is shown together with the task, open or completed, and not
 * the whole list.
 */
function row(task: TaskRow, among: TaskRow[], view: View) {
  const { id, title, description, done } = task;
  // Found by identity, so `task` must be the very object that stands in `among`.
  const place = among.indexOf(task);
  // With A, B and C shown, the arrows of B send above=A and below=C. At either end there is no
  // neighbour and the button is disabled. The script finds the button by its id in the latest
  // answer to read the neighbour of that moment, and gives it the focus again after the exchange.
  const arrow = (way: 'up' | 'down', name: 'above' | 'below', neighbour: TaskRow | undefined) =>
    html`<button id="${way}-${id}" name="${name}" value="${neighbour?.id}" aria-label="${TEXTS[view.language][way]}: ${title}"${!neighbour && ' disabled'}>${ICONS[way]}</button>`;
  // The tick sends the state that is wanted, not a request to switch, so a second sending changes
  // nothing more. aria-checked is spelled out as "true" or "false" because style and script
  // compare these very words.
  return html`<li><form method="post">
<input type="hidden" name="task" value="${id}">
<button id="tick-${id}" name="action" value="${done ? 'open' : 'done'}" role="checkbox" aria-checked="${done ? 'true' : 'false'}" aria-label="${title}">${ICONS.tick}</button>
<div>
<p>${title}</p>
${description && html`<p class="quiet">${description}</p>`}
${dueDate(task, view)}
${view.tags.get(id)?.map((tag) => html`<span class="quiet tag">${tag.title}</span>`)}
</div>
${among.length > 1 && [arrow('up', 'above', among[place - 1]), arrow('down', 'below', among[place + 1])]}
</form></li>`;
}

export function listPage(view: View): Page {
  const { list, tasks, language } = view;
  const texts = TEXTS[language];
  const title = list.title || texts.untitled;
  // The colour ends up in a style attribute, where a semicolon would begin another declaration. So
  // only # with six hex digits is taken: "#2a9d8f" passes, while "#abc", "red;background:…" and
  // null give the blue.
  const colour = /^#[\da-f]{6}$/i.test(list.color ?? '') ? list.color : 'var(--blue)';
  // Filtering keeps the order of the list within both parts. With A open, B done and C open, the
  // down arrow of A therefore names C.
  const open = tasks.filter(({ done }) => !done);
  const completed = tasks.filter(({ done }) => done);
  const rows = (some: TaskRow[]) =>
    html`<ul class="card" style="--colour:${colour}">${some.map((task) => row(task, some, view))}</ul>`;
  // The message about a failure is in the page from the start, but hidden: the script only has to
  // uncover it, in the right language.
  const body = html`<h1>${list.icon} ${title}</h1>
${list.description && html`<p>${list.description}</p>`}
${tasks.length === 0 && html`<p class="quiet">${texts.empty}</p>`}
${open.length > 0 && rows(open)}
${completed.length > 0 && html`<h2>${texts.completed}</h2>${rows(completed)}`}
<p id="failed" class="card error" role="alert" hidden>${texts.failed}</p>`;
  return { language, title, body, style: STYLE, script: SCRIPT };
}
