import { message } from './build';
import type { InAppMessageRecord } from './types';

/** What each screen says about itself, on a few small pages. Lines are broken by hand to fit the narrowest phone. */
export const inAppMessages: InAppMessageRecord[] = [
  message('HomeStart', 'initialDisplay', [
    {
      en: 'Welcome home!\nEverything you keep about\nyour home begins here',
      sv: 'Välkommen hem!\nHär börjar allt som du\nsparar om ditt hem',
    },
    {
      en: 'In a hurry?\nWhen your home has filled up,\nquick actions scan a receipt or\nadd a task with a single tap',
      sv: 'Har du bråttom?\nNär hemmet har fyllts på finns\nsnabbval för att skanna kvitton\noch skapa uppgifter',
    },
    {
      en: 'Your favourites, and what you\nopened last, are always\nclose at hand',
      sv: 'Dina favoriter och det du\nöppnade senast finns alltid\nnära till hands',
    },
    {
      en: 'Make this screen your own:\nmove the sections around and\nresize their tiles',
      sv: 'Gör sidan till din egen:\nflytta om bland delarna och\nändra storlek på rutorna',
    },
  ]),
  message(
    'Browse',
    'initialDisplay',
    [
      {
        en: 'Here are your folders.\nMake one for each room and\neach thing worth looking after',
        sv: 'Här är dina mappar.\nSkapa en för varje rum och\nvarje sak du vill ta hand om',
      },
      {
        en: 'A folder holds anything:\nreceipts, manuals, photos,\nnotes and tasks',
        sv: 'En mapp rymmer allt:\nkvitton, manualer, bilder,\nanteckningar och uppgifter',
      },
      {
        en: 'Tag a folder with another one.\nTag the dishwasher with\nthe kitchen, and you find it\nin both places',
        sv: 'Tagga en mapp med en annan.\nTagga diskmaskinen med köket,\nså hittar du den på\nbåda ställena',
      },
      {
        en: 'When there are many, make\nshortcuts of those you use most.\nThey become tabs at the top',
        sv: 'När de har blivit många gör du\ngenvägar av dem du använder\nmest. De blir flikar högst upp',
      },
    ],
    'folders',
  ),
  message(
    'Information',
    'initialDisplay',
    [
      {
        en: 'All your files in one place,\nsorted by what they are',
        sv: 'Alla dina filer på ett ställe,\nsorterade efter vad de är',
      },
      {
        en: 'Looking for a receipt?\nYou need not remember which\nfolder it is in',
        sv: 'Letar du efter ett kvitto?\nDu behöver inte minnas vilken\nmapp det ligger i',
      },
      {
        en: 'Files without a folder wait\nhere until you have found\na place for them',
        sv: 'Filer utan mapp väntar här\ntills du har hittat en\nplats åt dem',
      },
      {
        en: 'When your home has filled up,\nyou can choose which kinds of\nfiles you see at the top',
        sv: 'När hemmet har fyllts på kan du\nvälja vilka slags filer du\nser högst upp',
      },
    ],
    'files',
  ),
  message(
    'HomeTimeline',
    'bigIcon',
    [
      {
        en: 'This is the story of your home,\nyear by year',
        sv: 'Det här är berättelsen om\nditt hem, år för år',
      },
      {
        en: 'When was the roof repaired?\nAdd it as an event, and you\nwill always know',
        sv: 'När lagades taket?\nLägg in det som en händelse,\nså vet du alltid',
      },
      {
        en: 'What lies ahead stands on top:\nthe next chimney sweep or\na planned renovation',
        sv: 'Det som väntar står överst:\nnästa sotning eller en\nplanerad renovering',
      },
      {
        en: 'Use the filter to see only\nthe kinds of events you want',
        sv: 'Använd filtret för att bara se\nde händelser du vill',
      },
    ],
    'timeline',
  ),
  message(
    'TasksLists',
    'bigIcon',
    [
      {
        en: 'Here is everything that needs\ndoing at home',
        sv: 'Här är allt som behöver\ngöras hemma',
      },
      {
        en: 'Collect tasks in lists:\none for spring cleaning,\none for the garden,\none for the move',
        sv: 'Samla uppgifter i listor:\nen för vårstädningen,\nen för trädgården,\nen för flytten',
      },
      {
        en: 'Set a due date, and you see\nwhat must be done soon',
        sv: 'Ange ett slutdatum, så ser du\nvad som snart ska vara klart',
      },
      {
        en: 'Tag a task with a folder,\nand it shows there too',
        sv: 'Tagga en uppgift med en mapp,\nså syns den där också',
      },
      {
        en: 'At the top you see\n• overdue tasks\n• those due within a month\n• those without a list\n• all of them',
        sv: 'Högst upp ser du\n• försenade uppgifter\n• dem som snart förfaller\n• dem som saknar lista\n• alla på en gång',
      },
    ],
    'tasks',
  ),
  message(
    'Card',
    'initialDisplay',
    [
      {
        en: 'This is a folder.\nFill it with all that is\nworth knowing about\na room or a thing',
        sv: 'Det här är en mapp.\nFyll den med allt som är\nvärt att veta om ett rum\neller en sak',
      },
      {
        en: 'Tap + to add a photo,\na receipt, a note or\nsomething else',
        sv: 'Tryck på + för att lägga till\nen bild, ett kvitto, en\nanteckning eller något annat',
      },
      {
        en: 'Is it a product?\nScan its data plate, and Vorla\nknows brand and model',
        sv: 'Är det en produkt?\nSkanna typskylten, så vet\nVorla märke och modell',
      },
      {
        en: 'Tags tell where the folder\nbelongs: in the kitchen,\namong the appliances…',
        sv: 'Taggarna talar om var mappen\nhör hemma: i köket, bland\nvitvarorna…',
      },
      {
        en: 'The menu at the top lets you\nshare the folder, move it\nor make it a favourite',
        sv: 'I menyn högst upp kan du\ndela mappen, flytta den\neller göra den till favorit',
      },
    ],
    'folders',
  ),
  message(
    'Receipt',
    'bigIcon',
    [
      {
        en: 'Here you fill in the store, date\nand amount by tapping them\nin the picture',
        sv: 'Här fyller du i butik, datum\noch belopp genom att trycka på\ndem i bilden',
      },
      {
        en: 'Tap a field, then tap the\nright word in the picture',
        sv: 'Tryck på ett fält och sedan\npå rätt ord i bilden',
      },
      {
        en: 'Choose the folder of what you\nbought, and the two stay together',
        sv: 'Välj mappen för det du köpte,\nså hålls de ihop',
      },
    ],
    'scan',
  ),
  message(
    'Tagging',
    'bigIcon',
    [
      {
        en: 'A tag is a folder.\nWhat you tag is found there,\nand still where it was',
        sv: 'En tagg är en mapp.\nDet du taggar hittar du där,\noch kvar där det var',
      },
      {
        en: 'Choose among the suggestions,\nor write a name of your own',
        sv: 'Välj bland förslagen, eller\nskriv ett eget namn',
      },
      {
        en: 'Is there no folder with that\nname yet? It is made for you',
        sv: 'Finns det ingen mapp med\ndet namnet? Den skapas åt dig',
      },
    ],
    'manage',
  ),
];
