import { toPlain } from '@/core/immutable';
import type { RootState } from '@/core/store/types';
import { getInfoPionsByCardId, getInfoPionsByCardJS } from '@/data/cards/pionSelectors';
import { cardsOfHome, getCardById, getCardsWithoutSpecial } from '@/data/cards/selectors';
import { getTabQuery } from '@/data/cards/tabQuery';
import { getTimelineByHomeId } from '@/data/general/timelineSections';
import { getHomeByIdJs, getHomeImageJS, getHomeImagesJS, getHomeTags } from '@/data/homes/selectors';
import { getHomeCardlessPions } from '@/data/information/selectors';
import { getFavoriteItems, isFavorite } from '@/data/quickStart/selectors';
import type { Card, ImageFile, Pion, Task } from '@/data/records';
import { getTasksInListByIdJS, getTasksListJS, getTasksWithoutListJS } from '@/data/tasks/selectors';

export type Shown = Record<string, unknown>;
/** What the screens draw of each record, by its id. */
export type Sight = Record<string, Shown>;

type Titled = { id?: string | null; title?: string | null };

const isEmpty = (value: unknown) =>
  value == null || value === '' || value === false || (Array.isArray(value) && value.length === 0);

/** Absent, null, empty and "no" look alike. */
const drawn = (fields: Shown): Shown =>
  Object.fromEntries(Object.entries(fields).filter(([, value]) => !isEmpty(value)));

/** The leaves of nested facts, each under its path: "valuation.0.purchasePrice.value". */
const leaves = (value: unknown, path: string[] = []): [string, unknown][] =>
  typeof value === 'object' && value !== null
    ? Object.entries(value).flatMap(([name, inner]) => leaves(inner, [...path, name]))
    : [[path.join('.'), value]];

export const COLOR_STEP = 8;
export const LEAST_WIDTH = 100;
/** The step in which a picture was taken. Not every list is told both. */
const stepOf = ({ averageColor, width = 0 }: ImageFile) =>
  averageColor ? Math.round(Number.parseInt(averageColor.slice(1, 3), 16) / COLOR_STEP) : width - LEAST_WIDTH;

const idsOf = (records: readonly Titled[] = []) => records.map(({ id }) => id);
const titlesOf = (records: readonly Titled[] = []) => records.map(({ title }) => title);

/** All that the home in view shows: its facts and pictures, its folders with what lies in them, its tasks, its timeline. */
export function sightOf(state: RootState, homeId: string): Sight {
  const seen: Sight = {};

  const pictures = (images: readonly ImageFile[] = [], place: string) => {
    for (const image of images) {
      const { id, caption, description } = image;
      seen[id] = drawn({ kind: 'picture', title: `picture ${stepOf(image)}`, place, caption, description });
    }
    return idsOf(images);
  };
  const items = (pions: readonly Pion[], place: string | null) => {
    for (const pion of pions)
      seen[pion.id] = drawn({
        kind: pion.type,
        place,
        title: pion.title || pion.eventTitle || pion.url || pion.brand,
        text: pion.content,
        brand: pion.brand,
        model: pion.model,
        serial: pion.serial,
        info: pion.productInfo,
        url: pion.url,
        startDate: pion.startDate,
        description: pion.timelineDescription || pion.payload?.description,
        vendor: pion.vendor,
        pictures: pictures(pion.photos ?? [], pion.id),
      });
    return idsOf(pions);
  };
  const tasks = (rows: readonly Task[]) => {
    for (const { id, title, description, done, dueDate, reminder, cards, tasksList } of rows)
      seen[id] = drawn({
        kind: 'task',
        place: tasksList,
        title,
        description,
        done,
        dueDate,
        reminder,
        tags: titlesOf(cards),
      });
    return idsOf(rows);
  };

  const folders = cardsOfHome(state, homeId).map((folder) => toPlain(folder) as Card);
  for (const { id, title, tags, image } of folders) {
    // The Files tab lists them all. The folder itself shows a new one only when it has been asked for.
    items(toPlain(getInfoPionsByCardId(state, id)) as Pion[], id);
    seen[id] = drawn({
      kind: 'folder',
      place: homeId,
      title,
      tags: titlesOf(tags).sort(),
      cover: image?.id,
      favourite: isFavorite(state, homeId, id),
      items: idsOf(getInfoPionsByCardJS(state, getCardById(state, id))),
    });
  }

  const lists = getTasksListJS(state).filter(({ home }) => home?.id === homeId);
  for (const { id, title, description, color, icon } of lists)
    seen[id] = drawn({
      kind: 'list',
      place: homeId,
      title,
      description,
      color,
      icon,
      tasks: tasks(getTasksInListByIdJS(state, id)),
    });

  const { image, images, users, owner, tags, cards, ...facts } = getHomeByIdJs(state, homeId) ?? {};
  const events = getTimelineByHomeId(state, new Date()).flatMap(({ data }) => data);
  seen[homeId] = drawn({
    ...Object.fromEntries(leaves(facts)),
    kind: 'home',
    members: users?.map(({ email }) => email).sort(),
    cover: getHomeImageJS(state, homeId)?.id,
    pictures: pictures(getHomeImagesJS(state, homeId), homeId),
    tabs: titlesOf(toPlain(getHomeTags(state, homeId))),
    // A new one stands at an end of its maker's list until that is fetched again.
    folders: idsOf(toPlain(getCardsWithoutSpecial(state, getTabQuery(state, { homeId }))) as Card[]).sort(),
    unsorted: items(getHomeCardlessPions(state, homeId), null),
    lists: idsOf(lists),
    tasks: tasks(getTasksWithoutListJS(state, homeId)),
    favourites: getFavoriteItems(state, homeId).map(({ title }) => `${title}`),
    timeline: events.flatMap(({ id, eventTitle }) => (id ? `${eventTitle}` : [])),
  });
  return seen;
}

/** By tab, what it draws of each kind of record. No notice tells of tasks and favourites: they wait for the next visit. */
const DRAWN: Record<string, Record<string, readonly string[]>> = {
  Start: { home: ['cover'] },
  Folders: { home: ['folders', 'tabs'], folder: ['title', 'tags'] },
  Files: { home: ['unsorted'], note: ['title'], brand: ['title'], url: ['title'], photo: ['pictures'] },
  Tasks: {},
  Timeline: { home: ['timeline'] },
};

/** What of it is in view on a page: a tab by its name, or a folder by its id. */
export function onPage(page: string, sight: Sight): Sight {
  const inFolder = (id: string): string[] => {
    const { items, pictures } = sight[id] ?? {};
    return [id, ...([items, pictures].flat().filter(Boolean) as string[]).flatMap(inFolder)];
  };
  if (!DRAWN[page])
    return Object.fromEntries(inFolder(page).map((id) => [id, { ...sight[id], favourite: undefined }]));
  return Object.fromEntries(
    Object.entries(sight).flatMap(([id, shown]) => {
      const fields = DRAWN[page]?.[`${shown.kind}`];
      return fields
        ? [[id, Object.fromEntries(['kind', ...fields].map((field) => [field, shown[field]]))]]
        : [];
    }),
  );
}
