/*
 * Builds the first group of tutorials as plain data: why to keep a home in one place, what the
 * five tabs do, and how folders and tags work together. Each call to tutorial passes a name, a
 * header in both languages, the pages and, on the first call alone, a group heading. Header and
 * pages are pairs of title and text, written with English and Swedish side by side. The calls run
 * once, when the module is first loaded, and their results are kept in one exported array, in
 * reading order.
 */
import { tutorial } from '../build';

/**
 * Within a pair, position carries the meaning: title first, text second, so swapping them still
 * type-checks as strings but changes the roles. Only why passes a heading, because types.ts puts
 * the section on the first tutorial of a group; a tutorial placed before it must take the heading
 * over. By that type the name is also the folder and file name of the pictures, so renaming why,
 * overview or manage means moving pictures too. The header of overview says five tabs and has five
 * pages, Start to Tasks; adding a sixth means changing that number in both languages.
 */
export const introduction = [
  tutorial(
    'why',
    {
      en: ['Why Vorla?', 'What you gain by keeping your home in one place'],
      sv: ['Varför Vorla?', 'Det här vinner du på att samla hemmet på ett ställe'],
    },
    [
      {
        en: [
          'Your home has a lot to tell',
          'Which paint is on the kitchen wall? When did you buy the washing machine? Where is the manual for the heat pump?\n\nVorla keeps the answers, so that you don’t have to remember them.',
        ],
        sv: [
          'Hemmet har mycket att berätta',
          'Vilken färg är det på köksväggen? När köpte ni tvättmaskinen? Var ligger manualen till värmepumpen?\n\nVorla har svaren, så att du slipper komma ihåg dem.',
        ],
      },
      {
        en: [
          'The receipt when you need it',
          'A warranty is worth nothing without its receipt. Scan it the day you buy something, and it is there the day the thing breaks.',
        ],
        sv: [
          'Kvittot när du behöver det',
          'En garanti är inget värd utan kvitto. Skanna det samma dag som du köper något, så finns det där den dag saken går sönder.',
        ],
      },
      {
        en: [
          'If the worst happens',
          'After a fire, a leak or a burglary the insurance company asks what you owned and what it was worth. With photos and receipts in Vorla you can show them.',
        ],
        sv: [
          'Om olyckan är framme',
          'Efter en brand, en vattenskada eller ett inbrott frågar försäkringsbolaget vad du ägde och vad det var värt. Med bilder och kvitton i Vorla kan du visa det.',
        ],
      },
      {
        en: [
          'Everybody knows as much as you',
          'Share the home with those who live there. Then nobody needs to call and ask where the water is shut off.',
        ],
        sv: [
          'Alla vet lika mycket som du',
          'Dela hemmet med dem som bor där. Då behöver ingen ringa och fråga var man stänger av vattnet.',
        ],
      },
      {
        en: [
          'Look after what you have',
          'Things last longer when they are cared for. Put the chimney sweep, the filter change and the new coat of paint among your tasks, and they get done.',
        ],
        sv: [
          'Ta hand om det du har',
          'Saker håller längre när de sköts om. Lägg in sotningen, filterbytet och ommålningen bland dina uppgifter, så blir de gjorda.',
        ],
      },
      {
        en: [
          'The day you move',
          'A home with its history in order is easier to sell. Show what has been done, when and by whom, and give the next owner a good start. 🏡',
        ],
        sv: [
          'Den dag du flyttar',
          'Ett hem med ordning på sin historia är lättare att sälja. Visa vad som har gjorts, när och av vem, och ge nästa ägare en bra början. 🏡',
        ],
      },
    ],
    { en: 'Introduction', sv: 'Introduktion' },
  ),
  tutorial(
    'overview',
    {
      en: ['Find your way', 'The five tabs, and what each of them is good for'],
      sv: ['Hitta rätt', 'De fem flikarna och vad du har dem till'],
    },
    [
      {
        en: [
          'Start',
          'Here you see what is new, what you opened last and your favourites. Quick actions let you add something without looking for the right place first.',
        ],
        sv: [
          'Start',
          'Här ser du vad som är nytt, vad du öppnade senast och dina favoriter. Med snabbvalen lägger du till något utan att först leta upp rätt plats.',
        ],
      },
      {
        en: [
          'Folders',
          'Your rooms, your things and everything else you want to keep together. This is where the home is put in order.',
        ],
        sv: [
          'Mappar',
          'Dina rum, dina saker och allt annat du vill hålla ihop. Det är här du skapar ordning i hemmet.',
        ],
      },
      {
        en: [
          'Files',
          'The same information, but sorted by kind: all receipts together, all documents, all photos. Good when you know what you are looking for, but not where it is.',
        ],
        sv: [
          'Filer',
          'Samma information, men sorterad efter slag: alla kvitton för sig, alla dokument, alla bilder. Bra när du vet vad du söker men inte var det finns.',
        ],
      },
      {
        en: [
          'Timeline',
          'What has happened to the home, and what is planned. From the year it was built to the next visit of the plumber.',
        ],
        sv: [
          'Tidslinje',
          'Vad som har hänt med hemmet och vad som är planerat. Från året då det byggdes till rörmokarens nästa besök.',
        ],
      },
      {
        en: ['Tasks', 'All that needs doing, in lists, with due dates and reminders. ✓'],
        sv: ['Att göra', 'Allt som behöver göras, i listor, med slutdatum och påminnelser. ✓'],
      },
    ],
  ),
  tutorial(
    'manage',
    {
      en: ['Keep things in order', 'Folders and tags, and how they work together'],
      sv: ['Håll ordning', 'Mappar och taggar, och hur de hör ihop'],
    },
    [
      {
        en: [
          'Begin with what matters',
          'You don’t have to enter the whole home at once. Start with what was expensive, what has a warranty and what you often look for.',
        ],
        sv: [
          'Börja med det viktigaste',
          'Du behöver inte lägga in hela hemmet på en gång. Börja med det som var dyrt, det som har garanti och det du ofta letar efter.',
        ],
      },
      {
        en: [
          'A folder for each thing',
          'Give the washing machine a folder of its own. There you gather its receipt, its manual, a photo of its data plate and your notes.',
        ],
        sv: [
          'En mapp för varje sak',
          'Ge tvättmaskinen en egen mapp. Där samlar du kvittot, manualen, en bild på typskylten och dina anteckningar.',
        ],
      },
      {
        en: [
          'A folder for each room',
          'The kitchen gets a folder too, for all that concerns the room itself: the colour of the walls, the drawing, the tiles you have left.',
        ],
        sv: [
          'En mapp för varje rum',
          'Köket får också en mapp, för allt som rör själva rummet: väggfärgen, ritningen, kaklet som blev över.',
        ],
      },
      {
        en: [
          'Tags join them',
          'Tag the dishwasher with the kitchen. Now you find it in the kitchen’s folder as well, although it is still one and the same folder.',
        ],
        sv: [
          'Taggar binder ihop dem',
          'Tagga diskmaskinen med köket. Nu hittar du den även i kökets mapp, fast det fortfarande är en och samma mapp.',
        ],
      },
      {
        en: [
          'As many tags as you like',
          'The same folder can belong to the kitchen, to the appliances and to the insurance. Use the words that you would search for yourself.',
        ],
        sv: [
          'Så många taggar du vill',
          'Samma mapp kan höra till köket, vitvarorna och försäkringen. Använd de ord du själv skulle söka efter.',
        ],
      },
      {
        en: [
          'Tag tasks as well',
          'One task often concerns several things. Tag it with all of their folders, and you find it whichever one you start from.',
        ],
        sv: [
          'Tagga även uppgifter',
          'En uppgift gäller ofta flera saker. Tagga den med allas mappar, så hittar du den vilken av dem du än utgår från.',
        ],
      },
      {
        en: [
          'Change your mind',
          'Nothing is final. Folders can be renamed, files can be moved, and tags can be added and removed whenever you like.',
        ],
        sv: [
          'Ändra dig när du vill',
          'Inget är bestämt för alltid. Mappar kan byta namn, filer kan flyttas, och taggar kan läggas till och tas bort när du vill.',
        ],
      },
    ],
  ),
];
