import { writeFileSync } from 'node:fs';
import english from 'emojibase-data/en/data.json';
import swedish from 'emojibase-data/sv/data.json';

/** Cuts the emoji board's data: for each category, its emoji as sign, English name and Swedish name. */
const TARGET = 'tasks/header/parts/emoji.json';

/** By the number of the group. Group 2 holds only parts of emoji: skin tones and hair. */
const CATEGORIES = {
  emotion: 0,
  people: 1,
  nature: 3,
  food: 4,
  places: 5,
  activities: 6,
  objects: 7,
  symbols: 8,
  flags: 9,
};

const swedishNames = new Map(swedish.map(({ hexcode, label }) => [hexcode, label]));

const emojiOf = (group: number) =>
  english
    .filter((entry) => entry.group === group)
    .sort((a, b) => (a.order ?? 0) - (b.order ?? 0))
    .map(({ emoji, label, hexcode }) => [emoji, label, swedishNames.get(hexcode) ?? label]);

const data = Object.entries(CATEGORIES).map(([name, group]) => [name, emojiOf(group)]);
writeFileSync(TARGET, JSON.stringify(Object.fromEntries(data)));
