import { getTabQuery } from '@/cards/lists/tabQuery';
import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { getInfoPionsByCardJS } from '@/data/cards/pionSelectors';
import { getCardById, getCardsWithoutSpecial } from '@/data/cards/selectors';
import { getTimelineByHomeId } from '@/data/general/timelineSections';
import { getHomeByIdJs, getHomeImageJS, getHomeImagesJS, getHomeTags } from '@/data/homes/selectors';
import { getHomeCardlessPions } from '@/data/information/selectors';
import { getFavoriteItems } from '@/data/quickStart/selectors';
import type { Card, Pion, Task } from '@/data/records';
import { getTasksInListByIdJS, getTasksListJS, getTasksWithoutListJS } from '@/data/tasks/selectors';

type Shown = Record<string, unknown>;
/** What screens draw, by the id of the record. */
export type Sight = Record<string, Shown>;

const idsOf = (records: readonly ({ id?: string | null } | null)[] = []) =>
  records.map((one) => one?.id ?? null);
const titlesOf = (records: readonly { title?: string | null }[] = []) => records.map(({ title }) => title);

/** Absent, null and empty are drawn alike. */
const drawn = (fields: Shown): Shown =>
  Object.fromEntries(
    Object.entries(fields).filter(
      ([, value]) =>
        value != null && value !== '' && value !== false && !(Array.isArray(value) && !value.length),
    ),
  );

const itemOf = (pion: Pion, place: string | null): Shown =>
  drawn({
    kind: pion.type,
    place,
    title: pion.title,
    text: pion.content,
    brand: pion.brand,
    model: pion.model,
    serial: pion.serial,
    productInfo: pion.productInfo,
    url: pion.url,
    event: pion.eventTitle,
    startDate: pion.startDate,
    description: pion.timelineDescription,
    photos: pion.photos?.map((photo) =>
      [photo.id, photo.caption, photo.description].filter(Boolean).join(': '),
    ),
  });

const taskOf = ({ title, description, done, dueDate, reminder, cards, tasksList }: Task): Shown =>
  drawn({
    kind: 'task',
    place: tasksList,
    title,
    description,
    done,
    dueDate,
    reminder,
    tags: titlesOf(cards),
  });

/** Of the home in view: its facts and pictures, its folders with what lies in them, its tasks and its timeline. */
export function sightOf(state: RootState, homeId: string): Sight {
  const seen: Sight = {};
  const items = (pions: Pion[], place: string | null) => {
    for (const pion of pions) seen[pion.id] = itemOf(pion, place);
    return idsOf(pions);
  };
  const tasks = (rows: Task[]) => {
    for (const task of rows) seen[task.id] = taskOf(task);
    return idsOf(rows);
  };

  const folders = toPlain(getCardsWithoutSpecial(state, getTabQuery(state, { homeId }))) as Card[];
  for (const { id, title, tags } of folders) {
    const inside = getInfoPionsByCardJS(state, getCardById(state, id));
    seen[id] = drawn({
      kind: 'folder',
      place: homeId,
      title,
      tags: titlesOf(tags).sort(),
      items: items(inside, id),
    });
  }
  const lists = getTasksListJS(state).filter(({ home }) => home?.id === homeId);
  for (const { id, title, description, color, icon } of lists)
    seen[id] = drawn({
      kind: 'list',
      title,
      description,
      color,
      icon,
      tasks: tasks(getTasksInListByIdJS(state, id)),
    });

  const {
    images: _,
    image: __,
    tags: ___,
    users,
    owner,
    cards: ____,
    createdAt: _____,
    ...facts
  } = getHomeByIdJs(state, homeId) ?? {};
  const events = getTimelineByHomeId(state, new Date()).flatMap(({ data }) => data);
  seen[homeId] = drawn({
    kind: 'home',
    ...facts,
    members: users?.map(({ email }) => email).sort(),
    cover: getHomeImageJS(state, homeId)?.id,
    pictures: idsOf(getHomeImagesJS(state, homeId)),
    tabs: titlesOf(toPlain(getHomeTags(state, homeId))),
    folders: idsOf(folders),
    unsorted: items(getHomeCardlessPions(state, homeId), null),
    lists: idsOf(lists),
    tasks: tasks(getTasksWithoutListJS(state, homeId)),
    favourites: getFavoriteItems(state, homeId).map(({ id, title }) => `${id} ${title}`),
    timeline: events.filter(({ id }) => id).map(({ id, eventTitle }) => `${id} ${eventTitle}`),
  });
  return seen;
}
