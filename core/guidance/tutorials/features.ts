/*
 * Supplies the tutorials on what the user can do by hand, from searching and sharing to inviting
 * people and scanning. The data is static: every entry is made by tutorial() while the module
 * loads, with its English and Swedish text side by side, and no entry depends on another.
 * howVorlaWorks spreads the array after screens and before assistance, which fixes where the group
 * appears in the list. The pages refer to menu choices, settings and screens by their visible
 * wording, so a label renamed in the app also has to be renamed in these sentences, in both
 * languages.
 */
import { tutorial } from '../build';

/**
 * The first entry carries the extra label pair 'Features' / 'Funktioner', so 'search' must stay
 * first, or hand the pair to whichever entry replaces it. The array has no type annotation: its
 * element type comes from what tutorial() returns, and it is checked against TutorialRecord where
 * howVorlaWorks spreads it. That spread copies the entries once, so pushing to this array later
 * would not reach the combined list. Within a pair the heading comes first and the body second;
 * both are plain strings, so the compiler cannot notice a swap. Adding an entry here moves
 * everything in assistance and information one place down.
 */
export const features = [
  tutorial(
    'search',
    {
      en: ['Search', 'A word or two, and you are there'],
      sv: ['Sök', 'Ett ord eller två, så är du framme'],
    },
    [
      {
        en: [
          'Write what you remember',
          'The brand, a room, a word from a note. Vorla looks among your folders, your files and your tags, and shows the results as you write. The field shows at the top once there is enough to look through.',
        ],
        sv: [
          'Skriv det du minns',
          'Märket, ett rum, ett ord ur en anteckning. Vorla letar bland dina mappar, filer och taggar och visar träffarna medan du skriver. Fältet visas högst upp när det finns tillräckligt att leta bland.',
        ],
      },
      {
        en: [
          'Narrow it down',
          'Too many results? Choose a kind, such as receipts or photos, and the rest steps aside.',
        ],
        sv: [
          'Begränsa',
          'För många träffar? Välj ett slag, till exempel kvitton eller bilder, så får resten vänta.',
        ],
      },
      {
        en: [
          'The home you mean',
          'The search keeps to one home at a time. Change the home at the top to look in another one.',
        ],
        sv: ['Rätt hem', 'Sökningen gäller ett hem i taget. Byt hem högst upp för att leta i ett annat.'],
      },
    ],
    { en: 'Features', sv: 'Funktioner' },
  ),
  tutorial(
    'options',
    {
      en: ['Menus', 'Share, move, copy and more'],
      sv: ['Menyer', 'Dela, flytta, kopiera med mera'],
    },
    [
      {
        en: [
          'Three dots',
          'Wherever you see ··· there is a menu. It holds what you can do with just this folder, file or list.',
        ],
        sv: [
          'Tre prickar',
          'Där du ser ··· finns en meny. I den ligger det du kan göra med just den här mappen, filen eller listan.',
        ],
      },
      {
        en: [
          'Share',
          'Send a photo, a document or a note to somebody from your phone. A whole folder is shared as a link, to read but not to change, and you choose what is in it.',
        ],
        sv: [
          'Dela',
          'Skicka en bild, ett dokument eller en anteckning till någon från telefonen. En hel mapp delas som en länk, för att läsa men inte ändra, och du väljer vad som ska följa med.',
        ],
      },
      {
        en: [
          'Move or duplicate',
          'Move a file that ended up in the wrong folder. Duplicate it if it is needed in two places, each with its own life.',
        ],
        sv: [
          'Flytta eller duplicera',
          'Flytta en fil som har hamnat i fel mapp. Duplicera den om den behövs på två ställen och ska kunna ändras var för sig.',
        ],
      },
      {
        en: [
          'Favorite',
          'What you open every week deserves a place on the Start screen. Choose Favorite, and it gets one.',
        ],
        sv: [
          'Favorit',
          'Det du öppnar varje vecka förtjänar en plats på startsidan. Välj Favorit, så får det en.',
        ],
      },
      {
        en: [
          'Delete',
          'What you delete is gone for good, for everybody who shares the home. That is why Vorla asks first.',
        ],
        sv: [
          'Radera',
          'Det du raderar är borta för alltid, för alla som delar hemmet. Därför frågar Vorla först.',
        ],
      },
    ],
  ),
  tutorial(
    'inbox',
    {
      en: ['Inbox', 'Send receipts and documents straight to your home'],
      sv: ['Inbox', 'Skicka kvitton och dokument direkt till hemmet'],
    },
    [
      {
        en: [
          'Your home has an address',
          'An e-mail address, that is, if your home server receives mail. You find it in the settings of the home. Save it to your contacts, and it is always at hand.',
        ],
        sv: [
          'Ditt hem har en egen adress',
          'En e-mailadress, alltså, om din hemserver tar emot mail. Du hittar den i hemmets inställningar. Spara den bland dina kontakter så har du den alltid till hands.',
        ],
      },
      {
        en: [
          'Forward the receipt',
          'Did the shop send the receipt by e-mail? Forward it to your home. Attached PDFs and pictures land in the inbox.',
        ],
        sv: [
          'Vidarebefordra kvittot',
          'Fick du kvittot på mail från butiken? Skicka det vidare till hemmet. Bifogade pdf:er och bilder hamnar i Inbox.',
        ],
      },
      {
        en: [
          'Share from other apps',
          'Choose Share in another app, and then Vorla. Links, pictures and documents find their way here in the same way.',
        ],
        sv: [
          'Dela från andra appar',
          'Välj Dela i en annan app och sedan Vorla. Då hittar även länkar, bilder och dokument hit.',
        ],
      },
      {
        en: [
          'Find it a place',
          'Whatever arrives waits until you have put it in a folder. Then the inbox is empty, and everything is where it should be. 📬',
        ],
        sv: [
          'Ge det en plats',
          'Det som kommer väntar tills du har lagt det i en mapp. Sedan är Inbox tom och allt ligger där det ska. 📬',
        ],
      },
    ],
  ),
  tutorial(
    'gallery',
    {
      en: ['Home gallery', 'Your finest photos, at the top of the Start screen'],
      sv: ['Hemgalleri', 'Dina finaste bilder, högst upp på startsidan'],
    },
    [
      {
        en: [
          'Show your home',
          'The pictures at the top of the Start screen are those of your home. Swipe between them, and tap one to see it in full.',
        ],
        sv: [
          'Visa upp ditt hem',
          'Bilderna högst upp på startsidan är hemmets egna. Svep mellan dem och tryck på en för att se hela.',
        ],
      },
      {
        en: [
          'The cover image',
          'The first picture is the cover of your home, and shows which home it is when you have several. Take a new photo to change it.',
        ],
        sv: [
          'Omslagsbilden',
          'Den första bilden är hemmets omslag och visar vilket hem det är när du har flera. Ta ett nytt foto för att byta den.',
        ],
      },
      {
        en: [
          'Add more',
          'Open any photo and choose Home gallery in its menu, and it joins the others. It stays in its folder as well.',
        ],
        sv: [
          'Lägg till fler',
          'Öppna vilken bild som helst och välj Hemgalleri i menyn, så kommer den med bland de andra. Den finns också kvar i sin mapp.',
        ],
      },
      {
        en: [
          'Before and after',
          'Photograph before you renovate. Later you will be glad to see what it was like, and what is hidden behind the wall.',
        ],
        sv: [
          'Före och efter',
          'Fotografera innan du renoverar. Efteråt är det roligt att se hur det var, och bra att veta vad som finns bakom väggen.',
        ],
      },
    ],
  ),
  tutorial(
    'invite',
    {
      en: ['Invite others', 'Share the home with those who live there'],
      sv: ['Bjud in andra', 'Dela hemmet med dem som bor där'],
    },
    [
      {
        en: [
          'Better together',
          'When the whole household adds what it knows, the home is complete much sooner, and everybody can look things up.',
        ],
        sv: [
          'Bättre tillsammans',
          'När hela hushållet lägger in det de vet blir hemmet komplett mycket fortare, och alla kan slå upp det de behöver.',
        ],
      },
      {
        en: [
          'Send an invitation',
          'Open the settings of the home, and tap Invite among the users with access. A name and an e-mail address are all it takes. The owner of the home is the one who invites.',
        ],
        sv: [
          'Skicka en inbjudan',
          'Öppna hemmets inställningar och tryck på Bjud in bland personerna med tillgång. Det räcker med namn och e-mailadress. Det är hemmets ägare som bjuder in.',
        ],
      },
      {
        en: [
          'What they can see',
          'Those you invite see the whole home, and can add and change things in it. Your other homes stay your own.',
        ],
        sv: [
          'Det här kan de se',
          'Den du bjuder in ser hela hemmet och kan lägga till och ändra i det. Dina andra hem är fortfarande bara dina.',
        ],
      },
      {
        en: [
          'When somebody moves out',
          'Whoever moves out can leave the home, at the bottom of its settings. What they have added stays there.',
        ],
        sv: [
          'När någon flyttar ut',
          'Den som flyttar kan lämna hemmet, längst ner i hemmets inställningar. Det de har lagt in finns kvar.',
        ],
      },
    ],
  ),
  tutorial(
    'addhome',
    {
      en: ['Several homes', 'The cottage, the boat or your parents’ house'],
      sv: ['Flera hem', 'Stugan, båten eller dina föräldrars hus'],
    },
    [
      {
        en: [
          'One more home',
          'Open your account at the top left, and choose Add new home under My homes. You can have as many as you like.',
        ],
        sv: [
          'Ett hem till',
          'Öppna ditt konto högst upp till vänster och välj Lägg till nytt hem under Mina hem. Du kan ha så många du vill.',
        ],
      },
      {
        en: [
          'Where is it?',
          'Begin to write the address, and choose it when it turns up. Can’t you find it? Then fill it in by hand.',
        ],
        sv: [
          'Var ligger det?',
          'Börja skriva adressen och välj den när den dyker upp. Hittar du den inte? Då fyller du i den själv.',
        ],
      },
      {
        en: [
          'A few questions',
          'Is it a house, an apartment or a boat? Your answers help Vorla to suggest the right things. Skip what you don’t know.',
        ],
        sv: [
          'Några frågor',
          'Är det ett hus, en lägenhet eller en båt? Dina svar hjälper Vorla att föreslå rätt saker. Hoppa över det du inte vet.',
        ],
      },
      {
        en: [
          'Switch between them',
          'Tap the name at the top again to change home. Each has its own folders, files and people.',
        ],
        sv: [
          'Byt mellan dem',
          'Tryck på namnet högst upp igen för att byta hem. Varje hem har sina egna mappar, filer och personer.',
        ],
      },
    ],
  ),
  tutorial(
    'scan',
    {
      en: ['Scan', 'Receipts, documents and data plates'],
      sv: ['Skanna', 'Kvitton, dokument och typskyltar'],
    },
    [
      {
        en: [
          'A good picture',
          'Put the paper on a dark surface, in good light, and hold the phone straight above it. Is the edge a little off? Drag the corners into place.',
        ],
        sv: [
          'En bra bild',
          'Lägg pappret på ett mörkt underlag, i bra ljus, och håll telefonen rakt ovanför. Blev kanten lite fel? Dra hörnen på plats.',
        ],
      },
      {
        en: [
          'Receipts',
          'Tap a field, such as the store, the date or the amount, and then the right word in the picture. That is quicker than typing.',
        ],
        sv: [
          'Kvitton',
          'Tryck på ett fält, till exempel butik, datum eller belopp, och sedan på rätt ord i bilden. Det går fortare än att skriva.',
        ],
      },
      {
        en: [
          'Documents',
          'Scan as many pages as you need. They become one PDF, which you can read, share and download.',
        ],
        sv: [
          'Dokument',
          'Skanna så många sidor du behöver. De blir en pdf som du kan läsa, dela och ladda ner.',
        ],
      },
      {
        en: [
          'Data plates',
          'The small plate on the back, underneath or inside the door tells exactly which product you have. Photograph it, and you never have to crawl behind the fridge again.',
        ],
        sv: [
          'Typskyltar',
          'Den lilla skylten på baksidan, undertill eller innanför luckan säger exakt vilken produkt du har. Fotografera den, så slipper du krypa bakom kylskåpet igen.',
        ],
      },
    ],
  ),
  tutorial(
    'ar',
    {
      en: ['AR markers', 'Notes that hang in the room itself'],
      sv: ['AR-markörer', 'Anteckningar som sitter i själva rummet'],
    },
    [
      {
        en: [
          'Point at it',
          'Where is the stud in the wall? Which valve is the right one? A marker sits on the very spot, with a note that says what it is.',
        ],
        sv: [
          'Peka ut det',
          'Var sitter regeln i väggen? Vilken kran är rätt? En markör sitter precis där, med en anteckning om vad det är.',
        ],
      },
      {
        en: [
          'Find it again',
          'Open the marker, and you see a picture of the place. There is your note, beside what it is about.',
        ],
        sv: [
          'Hitta tillbaka',
          'Öppna markören, så ser du en bild av platsen. Där sitter din anteckning, intill det den handlar om.',
        ],
      },
      {
        en: [
          'Does my phone do that?',
          'Any phone shows the markers that a home already has, as pictures with their text. New ones cannot be placed with this version of the app.',
        ],
        sv: [
          'Klarar min telefon det?',
          'Alla telefoner visar de markörer som redan finns i hemmet, som bilder med text. Nya går inte att sätta med den här versionen av appen.',
        ],
      },
    ],
  ),
];
