/*
 * Builds the second group of tutorials, one for each of the five main tabs: start, folders, files,
 * timeline and tasks, in the same order as the pages of the overview tutorial in introduction.ts.
 * Every call gives a name, a bilingual header and a list of bilingual pages, and the first also
 * gives the heading of the group. The pages go from what a screen shows to what can be done there.
 * Nothing is computed from the state of the app, so limits and button names mentioned in the texts
 * are fixed words that must be kept in step by hand.
 */
import { tutorial } from '../build';

/**
 * Several pages depend on behaviour elsewhere: quick actions are said to show from ten folders or
 * files, so a home with nine is told to expect no button yet, and a new limit means editing both
 * languages. Pages also quote labels such as Edit, Add or remove, and Convert to receipt, each in
 * its own language; a renamed label leaves the instructions pointing at nothing. The heading stays
 * with start as long as it comes first. Page order matters as well, since the folders tutorial
 * explains what a folder is before tagging one folder with another.
 */
export const screens = [
  tutorial(
    'start',
    {
      en: ['Start', 'The fastest way to what you use most'],
      sv: ['Start', 'Snabbaste vägen till det du använder mest'],
    },
    [
      {
        en: [
          'What is new',
          'When somebody adds something to the home, or Vorla has found something for you, it shows here until you have seen it.',
        ],
        sv: [
          'Det som är nytt',
          'När någon lägger till något i hemmet, eller när Vorla har hittat något åt dig, syns det här tills du har sett det.',
        ],
      },
      {
        en: [
          'Quick actions',
          'Scan, write, photograph or add a task with one tap. Where it belongs can be decided afterwards. The button shows once your home has ten folders or files.',
        ],
        sv: [
          'Snabbval',
          'Skanna, skriv, fotografera eller skapa en uppgift med ett tryck. Var det hör hemma kan du bestämma efteråt. Knappen visas när hemmet har tio mappar eller filer.',
        ],
      },
      {
        en: [
          'Favourites',
          'Open the menu of a folder, a file or a task list and choose Favorite. Then you find it here, without searching.',
        ],
        sv: [
          'Favoriter',
          'Öppna menyn för en mapp, en fil eller en uppgiftslista och välj Favorit. Sedan hittar du den här, utan att leta.',
        ],
      },
      {
        en: [
          'Opened lately',
          'What you had open a moment ago is seldom far away. Here it is, the latest first.',
        ],
        sv: [
          'Senast öppnat',
          'Det du nyss hade öppet behöver du ofta igen. Här ligger det, med det senaste först.',
        ],
      },
      {
        en: [
          'Your own order',
          'Put the sections in the order that suits you, and make their tiles larger or smaller. Each home can look its own way.',
        ],
        sv: [
          'Din egen ordning',
          'Lägg delarna i den ordning som passar dig och gör rutorna större eller mindre. Varje hem kan se ut på sitt sätt.',
        ],
      },
    ],
    { en: 'The main screens', sv: 'De viktigaste sidorna' },
  ),
  tutorial(
    'folders',
    {
      en: ['Folders', 'One place for everything about a room or a thing'],
      sv: ['Mappar', 'En plats för allt om ett rum eller en sak'],
    },
    [
      {
        en: [
          'What is a folder?',
          'A folder is a room, a thing, a project or whatever else you want to keep together. It has a name, a picture and all the information you give it.',
        ],
        sv: [
          'Vad är en mapp?',
          'En mapp är ett rum, en sak, ett projekt eller vad du nu vill hålla ihop. Den har ett namn, en bild och all information du ger den.',
        ],
      },
      {
        en: [
          'Make a new one',
          'Tap +, and write what the folder is about. With a name that Vorla knows, such as Dishwasher, come a picture and good advice.',
        ],
        sv: [
          'Skapa en ny',
          'Tryck på + och skriv vad mappen handlar om. Med ett namn som Vorla känner till, till exempel Diskmaskin, följer en bild och goda råd.',
        ],
      },
      {
        en: [
          'Fill it',
          'Open the folder and tap + to add photos, documents, receipts, notes, links, videos, events or tasks. Or fetch something that is waiting in the inbox.',
        ],
        sv: [
          'Fyll den',
          'Öppna mappen och tryck på + för att lägga till bilder, dokument, kvitton, anteckningar, länkar, videor, händelser eller uppgifter. Eller hämta något som väntar i Inbox.',
        ],
      },
      {
        en: [
          'Folders in folders',
          'Tag a folder with another one, and it shows there. That is how the sofa gets into the living room.',
        ],
        sv: [
          'Mappar i mappar',
          'Tagga en mapp med en annan, så syns den där. Det är så soffan hamnar i vardagsrummet.',
        ],
      },
      {
        en: [
          'Shortcuts',
          'With many folders, Edit shows beside the tabs. Tap it, and choose Add or remove. A folder that you pick becomes a tab of its own, with everything that is tagged with it.',
        ],
        sv: [
          'Genvägar',
          'När mapparna är många visas Ändra bredvid flikarna. Tryck där och välj Lägg till eller ta bort. En mapp du väljer blir en egen flik, med allt som är taggat med den.',
        ],
      },
      {
        en: [
          'Sort them your way',
          'By name, by date, by what you open most. And choose if you want large pictures, small ones or a plain list. Each tab remembers what you chose. The choices show when there are many folders.',
        ],
        sv: [
          'Sortera som du vill',
          'Efter namn, datum eller det du öppnar mest. Välj också om du vill ha stora bilder, små bilder eller en enkel lista. Varje flik minns vad du valde. Valen visas när mapparna är många.',
        ],
      },
      {
        en: [
          'Several homes?',
          'Tap the name at the top to switch to another home. A folder can also be moved from one home to another, with all that is in it.',
        ],
        sv: [
          'Har du flera hem?',
          'Tryck på namnet högst upp för att byta till ett annat hem. En mapp kan också flyttas från ett hem till ett annat, med allt som ligger i den.',
        ],
      },
    ],
  ),
  tutorial(
    'files',
    {
      en: ['Files', 'Everything you have saved, sorted by kind'],
      sv: ['Filer', 'Allt du har sparat, sorterat efter slag'],
    },
    [
      {
        en: [
          'Sorted by kind',
          'Each tab holds one kind of file: documents, receipts, photos, notes and so on. Here you see them all, whichever folder they are in.',
        ],
        sv: [
          'Sorterat efter slag',
          'Varje flik har sitt slags filer: dokument, kvitton, bilder, anteckningar och så vidare. Här ser du alla, vilken mapp de än ligger i.',
        ],
      },
      {
        en: [
          'Choose your tabs',
          'Tabs appear by themselves when you add something of a new kind. In a home with many folders, tap Edit to hide those you don’t need and put the others in order.',
        ],
        sv: [
          'Välj dina flikar',
          'Flikarna dyker upp av sig själva när du lägger till något av ett nytt slag. I ett hem med många mappar trycker du på Ändra för att dölja dem du inte behöver och lägga resten i ordning.',
        ],
      },
      {
        en: [
          'Add a file',
          'Tap + to add one of the kind you are looking at. Another kind can be chosen in the same place.',
        ],
        sv: [
          'Lägg till en fil',
          'Tryck på + för att lägga till en av samma slag som du tittar på. På samma ställe kan du välja ett annat slag.',
        ],
      },
      {
        en: [
          'Not in any folder',
          'What you scanned in a hurry waits here. Put it in a folder when you have the time, so that it is found from there as well.',
        ],
        sv: [
          'Inte i någon mapp',
          'Det du skannade i farten väntar här. Lägg det i en mapp när du har tid, så att det går att hitta även därifrån.',
        ],
      },
      {
        en: [
          'New and recent',
          'At the top you see what has been added since last time, and what you opened most recently.',
        ],
        sv: [
          'Nytt och senaste',
          'Högst upp ser du vad som har kommit till sedan sist och vad du öppnade senast.',
        ],
      },
      {
        en: [
          'Look before you open',
          'The tiles show what is in a file: the amount of a receipt, the first lines of a note, the first page of a document.',
        ],
        sv: [
          'Titta innan du öppnar',
          'Rutorna visar vad en fil innehåller: summan på ett kvitto, de första raderna i en anteckning, första sidan i ett dokument.',
        ],
      },
      {
        en: [
          'The wrong kind?',
          'A receipt that came as a document or a photo can be turned into a receipt: choose Convert to receipt in its menu.',
        ],
        sv: [
          'Fel slag?',
          'Ett kvitto som kom som dokument eller bild går att göra om till ett kvitto: välj Gör om till kvitto i menyn.',
        ],
      },
    ],
  ),
  tutorial(
    'timeline',
    {
      en: ['Timeline', 'The history of your home, and what is planned'],
      sv: ['Tidslinje', 'Ditt hems historia och det som är planerat'],
    },
    [
      {
        en: [
          'Year by year',
          'Every event has its place on the line: what was built, bought, repaired and decided. The latest is at the top.',
        ],
        sv: [
          'År för år',
          'Varje händelse har sin plats på linjen: det som har byggts, köpts, lagats och bestämts. Det senaste ligger överst.',
        ],
      },
      {
        en: [
          'Add an event',
          'Tap + and tell what happened. Don’t you remember the day? A month or a year is enough.',
        ],
        sv: [
          'Lägg till en händelse',
          'Tryck på + och berätta vad som hände. Minns du inte dagen? Det räcker med månad eller år.',
        ],
      },
      {
        en: [
          'Plan ahead',
          'Give an event a date in the future, and it stands above today: the boiler’s next service, the renovation in the spring.',
        ],
        sv: [
          'Planera framåt',
          'Ge händelsen ett datum som inte har varit än, så hamnar den ovanför idag: pannans nästa service, vårens renovering.',
        ],
      },
      {
        en: [
          'See only what you need',
          'Events have categories, such as purchase, renovation and insurance. Filter by them when the line has grown long.',
        ],
        sv: [
          'Se bara det du behöver',
          'Händelser har kategorier, till exempel köp, renovering och försäkring. Filtrera på dem när linjen har blivit lång.',
        ],
      },
    ],
  ),
  tutorial(
    'tasks',
    {
      en: ['Tasks', 'Lists for everything that needs doing'],
      sv: ['Att göra', 'Listor för allt som behöver göras'],
    },
    [
      {
        en: [
          'Write it down, and forget it',
          'Tap + and write what needs doing. You can add several in a row, and put them in lists later.',
        ],
        sv: [
          'Skriv upp det och släpp det',
          'Tryck på + och skriv vad som behöver göras. Du kan lägga till flera i rad och sortera in dem i listor senare.',
        ],
      },
      {
        en: [
          'Lists',
          'Make a list for each project, with a colour and an icon of its own. Hold a task and drag it to change the order.',
        ],
        sv: [
          'Listor',
          'Skapa en lista för varje projekt, med egen färg och ikon. Håll på en uppgift och dra den för att ändra ordningen.',
        ],
      },
      {
        en: [
          'In time',
          'A task with a due date shows how many days are left. Add a reminder, and your phone tells you before it is too late, if your home server sends notifications.',
        ],
        sv: [
          'I god tid',
          'En uppgift med slutdatum visar hur många dagar som är kvar. Lägg till en påminnelse, så säger telefonen till innan det är för sent, om din hemserver skickar notiser.',
        ],
      },
      {
        en: [
          'Where it belongs',
          'Tag the task with a folder. Then “oil the worktop” shows in the kitchen too, where you are reminded of it.',
        ],
        sv: [
          'Där den hör hemma',
          'Tagga uppgiften med en mapp. Då syns ”olja bänkskivan” också i köket, där du blir påmind om den.',
        ],
      },
      {
        en: [
          'Do it together',
          'Everybody in the home sees the same lists. Somebody outside it can get a link to a single list, and tick tasks off in it.',
        ],
        sv: [
          'Hjälps åt',
          'Alla i hemmet ser samma listor. Den som inte hör till hemmet kan få en länk till en enda lista och bocka av uppgifter i den.',
        ],
      },
    ],
  ),
];
