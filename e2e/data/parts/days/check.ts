import { isDeepStrictEqual } from 'node:util';
import type { Device } from './device';
import type { Shown, Sight } from './sight';
import { isThing, type Thing, TYPES } from './things';

/** What a device shows otherwise than a new sign-in of the same person does. */
export function differences(name: string, seen: Sight, fresh: Sight): string[] {
  const titleOf = (id: unknown) => fresh[`${id}`]?.title ?? seen[`${id}`]?.title ?? id;
  const say = (value: unknown) => JSON.stringify(Array.isArray(value) ? value.map(titleOf) : value);
  return Object.keys({ ...seen, ...fresh }).flatMap((id) => {
    const [shown = {}, stored = {}] = [seen[id], fresh[id]];
    const what = `the ${stored.kind ?? shown.kind} "${titleOf(id)}"`;
    if (!seen[id] || !fresh[id]) return `${name} ${seen[id] ? 'still shows' : 'lacks'} ${what}`;
    const fields = Object.keys({ ...shown, ...stored })
      // A picture has its number only where its colour or its width is known.
      .filter((field) => stored.kind !== 'picture' || field !== 'title')
      .filter((field) => !isDeepStrictEqual(shown[field], stored[field]));
    return fields.map(
      (field) =>
        `${name} shows as ${field} of ${what} ${say(shown[field])}, a new sign-in ${say(stored[field])}`,
    );
  });
}

export const findByTitle = (sight: Sight, { kind, name, wanted }: Thing) => {
  const title = wanted.title?.value ?? name;
  return Object.keys(sight).filter(
    (id) => sight[id]?.kind === (TYPES[kind] ?? kind) && sight[id]?.title === title,
  );
};

/** "tags:Red" is whether the tags have it. */
function read(shown: Shown | undefined, field: string) {
  const [name = '', entry] = field.split(':');
  return entry === undefined ? shown?.[name] : [shown?.[name]].flat().includes(entry);
}

/**
 * Whether the thing is there, once, and says what was written last. What got lost on its way may be missing: the person
 * was told. `truth` gives what a new sign-in shows to the person who has this device.
 */
export function faultsOf(thing: Thing, anybody: Device, truth: (device: Device) => Sight): string[] {
  const { id, kind, name, madeBy, wanted, written, isDeleted } = thing;
  // A picture on its way is known by where it goes.
  const marks = [id, name, kind === 'picture' && thing.places[0]?.id].filter((mark) => mark);
  const isExcused = ({ lostChanges }: Device) =>
    lostChanges.some((text) => marks.some((mark) => text.includes(`${mark}`)));

  const sight = truth(madeBy ?? anybody);
  const found = findByTitle(sight, thing);
  if (madeBy && found.length > 1) return [`"${name}" by ${madeBy.name} exists ${found.length} times`];
  const key = id || (found[0] ?? '');
  if (!isDeleted && !sight[key]) {
    if (!madeBy) return [`"${name}" is gone`];
    return isExcused(madeBy) ? [] : [`"${name}" is gone, which ${madeBy.name} made`];
  }
  const misread = written.flatMap(({ field, word, by }) => {
    const text = `${sight[key]?.[field] ?? ''}`;
    const times = text.split(/\W+/).filter((each) => each === word).length;
    return times === 1
      ? []
      : `"${name}" has the word ${word} of ${by.name} ${times} times in its ${field}: ${JSON.stringify(text)}`;
  });
  const outdated = Object.entries(wanted).flatMap(([field, { value, by }]) => {
    const actual = read(truth(by)[key], field);
    const [due, wish] = isThing(value)
      ? [value.id || findByTitle(sight, value)[0], value.name]
      : [value, value];
    if (isDeepStrictEqual(actual ?? false, due ?? false) || isExcused(by)) return [];
    return `"${name}" has the ${field} ${actual}, but ${by.name} made it ${wish}`;
  });
  return isDeleted ? outdated : [...misread, ...outdated];
}
