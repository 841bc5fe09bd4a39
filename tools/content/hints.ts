/** The pictures that explain one thing over the whole screen, by the names that the app asks for. */
export const hints: Record<string, { drawings: string[]; en: [string, string]; sv: [string, string] }> = {
  Hinttags: {
    drawings: ['tag', 'folder'],
    en: [
      'These are tags',
      'A tag is a folder that this one belongs to.\nTag the fridge with the kitchen, and you\nfind it there too. Tap a tag to open it.',
    ],
    sv: [
      'Det här är taggar',
      'En tagg är en mapp som den här hör till.\nTagga kylskåpet med köket, så hittar du\ndet där också. Tryck på en tagg\nför att öppna den.',
    ],
  },
  Hintinfo: {
    drawings: ['files', 'plus-circle'],
    en: [
      'Fill the folder',
      'Add photos, receipts, notes, links\nand documents. They stay together,\nand the search finds them.',
    ],
    sv: [
      'Fyll mappen',
      'Lägg till bilder, kvitton, anteckningar,\nlänkar och dokument. De hålls ihop,\noch sökningen hittar dem.',
    ],
  },
  Hintcard: {
    drawings: ['folder-open', 'heart'],
    en: [
      'This is a folder',
      'It holds all there is to know about a room,\na thing or anything else in your home.',
    ],
    sv: [
      'Det här är en mapp',
      'Den samlar allt som är värt att veta om\nett rum, en sak eller något annat i ditt hem.',
    ],
  },
  Hinttitle: {
    drawings: ['pencil-simple', 'folder'],
    en: [
      'Give it a name',
      'Choose a word that you would search for,\nsuch as Dishwasher or Bathroom.\nWith a known name come a picture and tips.',
    ],
    sv: [
      'Ge den ett namn',
      'Välj ett ord som du skulle söka på,\ntill exempel Diskmaskin eller Badrum.\nMed ett känt namn följer bild och tips.',
    ],
  },
  Hintunconnected: {
    drawings: ['plugs', 'clock'],
    en: ['Not ready yet', 'This button has nothing behind it so far.\nIt will come in a later version.'],
    sv: ['Inte klart än', 'Den här knappen leder ingenstans ännu.\nDet kommer i en senare version.'],
  },
  Hinttagowntitle: {
    drawings: ['tag', 'plus-circle'],
    en: [
      'Make a tag of your own',
      'Write any word. If there is no folder\nwith that name, you get a new one.',
    ],
    sv: ['Gör en egen tagg', 'Skriv vilket ord du vill. Finns det ingen\nmapp med det namnet får du en ny.'],
  },
  Hintshortcut: {
    drawings: ['push-pin', 'squares-four'],
    en: [
      'Your shortcuts',
      'Each shortcut shows the folders with one tag.\nHold a shortcut to change the row.',
    ],
    sv: ['Dina genvägar', 'Varje genväg visar mapparna med en tagg.\nHåll på en genväg för att ändra raden.'],
  },
  Hinttodo: {
    drawings: ['list-checks', 'sparkle'],
    en: [
      'Something to do',
      'Green tiles suggest what the folder lacks.\nSay yes to begin, or dismiss the tile.',
    ],
    sv: [
      'Något att göra',
      'Gröna rutor föreslår det som mappen saknar.\nSvara ja för att börja, eller skippa rutan.',
    ],
  },
};
