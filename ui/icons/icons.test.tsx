/*
 * Checks the picture tables of the app against the files on disk, and the small functions that
 * choose a picture from them. The helpers `filesIn` and `filesOf` give the two sides of the
 * registry checks: one gathers the file names that a table refers to, the other lists the files of
 * a folder, and both sides are sorted before they are compared. The later groups feed titles,
 * addresses and stubbed network answers to the lookups and compare what comes back. The last group
 * holds the glyph map to its numbering and renders one glyph to see which of two competing styles
 * wins.
 */
import { readdirSync } from 'node:fs';
import { basename, join } from 'node:path';
import { render, screen } from '@testing-library/react-native';
import { fromJS, type Map as ImmutableMap } from 'immutable';
import { StyleSheet } from 'react-native';
import { BUCKET_URL } from '@/core/config';
import { type AppIcon, type IconVariant, isIconEntry, isPackagedImage } from './entry';
import { GlyphIcon } from './GlyphIcon';
import { glyphMap } from './glyphMap';
import { overlayPictures } from './overlayPictures';
import { AppButtons, AppIcons } from './registry';
import { checkSVGExist, getTutorialMediaURL } from './remoteImages';
import { getShortcutIconByTag, getTagIconPath } from './tagIcons';

/** In tests a packaged picture is an object that names its file. */
const filesIn = (value: unknown): string[] => {
  // The test for null is needed because `typeof null` is also 'object'. Plain strings end here
  // too, so the `words` of a confirmation add nothing to the list.
  if (typeof value !== 'object' || value === null) return [];
  // A picture ends the descent. Only the last part of its path is kept, since `filesOf` lists bare
  // file names as well.
  if ('testUri' in value) return [basename(String(value.testUri))];
  // Goes down through tables of any depth, such as `AppButtons.ADD.big.blue`, and joins the
  // results into one flat list. Duplicates stay in it on purpose of the comparison: a file named
  // twice makes the list longer than the folder.
  return Object.values(value).flatMap(filesIn);
};

/**
 * Reads the folder relative to this test, so the result does not depend on where the tests are
 * started. The plain `sort()` orders by character code, capitals before small letters, and the
 * callers sort their own side in the same way; another order on either side would make equal lists
 * differ.
 */
const filesOf = (folder: string) =>
  readdirSync(join(__dirname, '../../src/images', folder))
    .filter((file) => file.endsWith('.png'))
    .sort();

describe('the registry', () => {
  // The first column is both the folder that is read and the `%s` in the title of the test.
  it.each([
    ['iconsApp', AppIcons],
    ['buttonsApp', AppButtons],
  ])('names each picture in %s once', (folder, registry) => {
    // The comparison works both ways. A file that no key refers to is extra on the right, a key
    // that shares its file with another is extra on the left: `add.png, add.png, add_free.png`
    // does not equal `add.png, add_free.png`.
    expect(filesIn(registry).sort()).toEqual(filesOf(folder));
  });

  it('names both languages of each confirmation', () => {
    // The blank tiles lie in the same folder but carry no text and are exported apart from
    // `overlayPictures`, so they are taken out before the comparison. The prefix is matched with
    // its capital B.
    const drawn = filesOf('actionOverlays').filter((file) => !file.startsWith('Blank'));
    // Each confirmation gives two files here, one for each language, and its `words` give none. A
    // confirmation drawn in one language only would therefore show up as a difference.
    expect(filesIn(overlayPictures).sort()).toEqual(drawn);
  });

  // `findIconByName` builds its map from these same pairs of variant and file name. If `iconNames`
  // gave a wrong name for a variant, the lookup would return another picture than the one asked
  // for.
  it('leads from a file name back to its picture', () => {
    // The icons have different sets of variants, so they are read through the common type
    // `AppIcon`, which can be indexed by any variant.
    for (const icon of Object.values(AppIcons) as AppIcon[]) {
      for (const [variant, name] of Object.entries(icon.iconNames)) {
        // Expecting a list of exactly one name also catches a variant that has a name but no
        // picture, as `filesIn` gives an empty list for undefined.
        expect(filesIn(icon[variant as IconVariant])).toEqual([name]);
      }
    }
    // One icon written out in full, to pin down how names are formed from the base name
    // `calendarFat`: the squared variant is the bare name, the others add an underscore and the
    // variant. It has no `rich` variant, so no `calendarFat_rich.png` may be listed.
    expect(AppIcons.CALENDAR_FAT.iconNames).toEqual({
      squared: 'calendarFat.png',
      free: 'calendarFat_free.png',
      white: 'calendarFat_white.png',
    });
  });
});

// An icon as a whole and one of its variants are different things to the two guards, and each
// guard must refuse what the other accepts. A remote picture is an object too, yet neither guard
// may take it, and null must be answered without an error.
it.each([
  ['an entry', AppIcons.ADD, { entry: true, packaged: false }],
  ['an image of the app', AppIcons.ADD.free, { entry: false, packaged: true }],
  ['a remote picture', { uri: 'https://home.example/room.jpg' }, { entry: false, packaged: false }],
  ['nothing', null, { entry: false, packaged: false }],
])('tells %s apart', (_, source, kind) => {
  // Both answers are put in one object, so a failing row shows what each guard said about the same
  // source.
  expect({ entry: isIconEntry(source), packaged: isPackagedImage(source) }).toEqual(kind);
});

describe('the icon of a tag', () => {
  const address = 'https://home.example/room.jpg';
  // English and Swedish titles lead to the same icon: "Room" and "Rum" to the door, "Item" and
  // "Sak" to the box. The match is exact, so "room" in small letters and "Room " with a space
  // after it find nothing, just like a title that is not known at all.
  it.each([
    ['Room', AppIcons.DOOR],
    ['Rum', AppIcons.DOOR],
    ['Item', AppIcons.BOX],
    ['Sak', AppIcons.BOX],
    ['room', undefined],
    ['Room ', undefined],
    ['Kitchen', undefined],
  ])('titled "%s"', (title, icon) => {
    // A plain tag gets the squared variant. `toBe` asks for the very picture of the registry, and
    // for the last three rows `icon?.squared` turns the expectation into undefined.
    expect(getTagIconPath({ title, image: { mediumUrl: '' } })).toBe(icon?.squared);
    // A shortcut takes its tag as an Immutable map and gets the free variant of the same icon.
    // This tag has no `image` at all, so the function must cope with the missing key.
    expect(getShortcutIconByTag(fromJS({ title }) as ImmutableMap<string, unknown>)).toBe(icon?.free);
  });

  // The title "Room" would lead to the door, so this shows that a tag's own picture goes before
  // the icon of its title.
  it('is its own picture where it has one', () => {
    // Both sizes hold the same address, so the expectations below do not depend on which size a
    // function reads.
    const tag = { title: 'Room', image: { mediumUrl: address, smallUrl: address } };
    // Compared by content, not by identity: a remote picture is an object with a `uri`, not an
    // image from the registry.
    expect(getTagIconPath(tag)).toEqual({ uri: address });
    expect(getShortcutIconByTag(fromJS(tag) as ImmutableMap<string, unknown>)).toEqual({ uri: address });
    // Having no tag is allowed and gives undefined, not an error.
    expect(getShortcutIconByTag(null)).toBeUndefined();
  });
});

describe('pictures kept on the server', () => {
  // The file name is put together from the tutorial's name, an index, a language and an extension.
  // Index 2 with 'sv' gives `search2_sv.webp`; index 0 leaves the number out, as in
  // `search_en.png`; without a language the name ends in `Main`; without `ext` it is a webp. The
  // index may be a number or a string.
  it.each([
    ['searchMain.webp', {}],
    ['search2_sv.webp', { index: 2, locale: 'sv' }],
    ['search_en.png', { index: 0, locale: 'en', ext: 'png' }],
    ['search2Main.webp', { index: '2' }],
  ])('has %s for a tutorial', (file, options) => {
    // The tutorial's name is used twice, for the folder and for the start of the file name. The
    // start of the address comes from the configuration, so the test holds for whichever bucket is
    // set there.
    expect(getTutorialMediaURL('search', options)).toBe(`${BUCKET_URL}/howVorlaWorks/search/${file}`);
    expect(getTutorialMediaURL('', options)).toBeNull();
  });

  it('exist only when the address answers well', async () => {
    // The spy takes the place of the global `fetch`, and with an answer queued for each of the
    // three calls nothing goes out on the network.
    const answer = jest.spyOn(globalThis, 'fetch');
    // The answers are used up in the order in which they are queued, so this one belongs to 'a',
    // the next to 'b' and the rejection to 'c'. Only `ok` is filled in, hence the cast.
    answer.mockResolvedValueOnce({ ok: true } as Response);
    answer.mockResolvedValueOnce({ ok: false } as Response);
    // `fetch` rejects with a TypeError when the network fails, while a bad status only sets `ok`
    // to false. Both must end as false, so the rejection has to be caught inside `checkSVGExist`.
    answer.mockRejectedValueOnce(new TypeError('Network request failed'));
    // Each `await` finishes before the next call starts, which keeps the calls in step with the
    // queued answers.
    const answers = [await checkSVGExist('a'), await checkSVGExist('b'), await checkSVGExist('c')];
    expect(answers).toEqual([true, false, false]);
    // Puts the real `fetch` back, so that tests after this one do not meet the spy.
    answer.mockRestore();
  });
});

describe('the icon font', () => {
  // The code of a glyph follows from its place in the alphabetical list. A name put in the middle
  // moves every later glyph up by one, so the map and the font file have to change together.
  it('numbers its glyphs by the codes of their names', () => {
    const names = Object.keys(glyphMap);
    // The names are copied before sorting because `sort` works in place; without the copy the list
    // would be compared with itself and always match.
    expect(names).toEqual([...names].sort());
    // The codes run without gaps from 0xf100, which is 61696. With 148 names the last index is
    // 147, and its code 61843, or 0xf193.
    expect(Object.values(glyphMap)).toEqual(names.map((_, index) => 0xf100 + index));
    // Fixes the number of glyphs, as a map that lost its last names would still pass the two
    // checks above. Change it when glyphs are added or removed.
    expect(names).toHaveLength(148);
  });

  it('lets a style decide on size and colour', () => {
    // Size and colour are each given twice with different values, so the result tells which source
    // wins.
    render(
      <GlyphIcon name="caret-up" size={12} color="red" style={{ fontSize: 20, color: 'teal' }} testID="up" />,
    );
    // Queries pass over elements hidden from screen readers unless told otherwise; with this
    // option the glyph is found even when it is hidden.
    const glyph = screen.getByTestId('up', { includeHiddenElements: true });
    // 61725 is 61696 + 29, so `caret-up` must be the thirtieth name in the map. Adding or removing
    // a name before it changes this number.
    expect(glyph.props.children).toBe(String.fromCodePoint(61725));
    // `flatten` merges a list of styles into one object in which later ones win, so this sees the
    // final values: 20 and teal from `style`, not 12 and red from the props. `toMatchObject`
    // leaves room for other style properties.
    expect(StyleSheet.flatten(glyph.props.style)).toMatchObject({ fontSize: 20, color: 'teal' });
  });
});
