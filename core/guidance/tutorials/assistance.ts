/*
 * Builds the part of the tutorial list that explains what Vorla does on the user's behalf: reading
 * plates and receipts, suggesting things to add, giving tips and answering questions. Each entry
 * passes through tutorial(), which takes a name, a title with a subtitle in English and Swedish,
 * and the pages in reading order. The calls run once, when the module loads, and howVorlaWorks
 * then spreads the resulting array between features and information. Nothing here reads app state,
 * so the pages describe behaviour that is implemented elsewhere, and they have to be reworded by
 * hand when that behaviour changes.
 */
import { tutorial } from '../build';

/**
 * Array order is reading order. howVorlaWorks puts the eight entries of features just before
 * these, so 'automagic' lands at introduction.length + screens.length + 8. The fourth argument, a
 * pair of short labels, is given on the first entry only; if another entry is moved to the front,
 * the labels have to move with the lead or they end up in the middle of the group. Each page holds
 * both languages in one object, so adding or removing a page keeps English and Swedish in step.
 * The receipt and data plate pages overlap with 'scan' in features, so change them together.
 */
export const assistance = [
  tutorial(
    'automagic',
    {
      en: ['Automagic', 'Some things Vorla finds for you'],
      sv: ['Automagiskt', 'En del saker hittar Vorla åt dig'],
    },
    [
      {
        en: [
          'The data plate',
          'Photograph the data plate of a product, and Vorla reads the brand and the model. Look them over: small print can be hard to read.',
        ],
        sv: [
          'Typskylten',
          'Fotografera en produkts typskylt, så läser Vorla av märke och modell. Titta igenom dem: liten text kan vara svår att läsa.',
        ],
      },
      {
        en: [
          'The receipt',
          'Scan a receipt, and Vorla reads its words. Tap the store, the date and the amount in the picture, and you need not type them.',
        ],
        sv: [
          'Kvittot',
          'Skanna ett kvitto, så läser Vorla orden på det. Tryck på butik, datum och belopp i bilden, så slipper du skriva dem.',
        ],
      },
      {
        en: [
          'The link',
          'Paste the address of a web page, and Vorla fetches its title. You recognise the page at a glance.',
        ],
        sv: [
          'Länken',
          'Klistra in adressen till en webbsida, så hämtar Vorla sidans titel. Då känner du igen den direkt.',
        ],
      },
      {
        en: [
          'Marked with a badge',
          'What Vorla has added bears a badge until you have read it. Was it wrong? Delete it like anything else.',
        ],
        sv: [
          'Märkt med en symbol',
          'Det som Vorla har lagt till är märkt tills du har läst det. Blev det fel? Radera det som vad som helst annat.',
        ],
      },
    ],
    { en: 'A helping hand', sv: 'En hjälpande hand' },
  ),
  tutorial(
    'suggestions',
    {
      en: ['Suggestions', 'A nudge when you wonder what to add'],
      sv: ['Förslag', 'En knuff när du undrar vad du ska lägga till'],
    },
    [
      {
        en: [
          'What is missing?',
          'A folder shows what is often worth adding: the receipt, the data plate, a photo. Tap a suggestion, and you are under way.',
        ],
        sv: [
          'Vad saknas?',
          'En mapp visar vad som ofta är bra att lägga till: kvittot, typskylten, en bild. Tryck på ett förslag, så är du igång.',
        ],
      },
      {
        en: [
          'Brands and tags',
          'While you write a tag or a brand, Vorla suggests names. For tags, what you use most has a list of its own.',
        ],
        sv: [
          'Märken och taggar',
          'Medan du skriver en tagg eller ett märke föreslår Vorla namn. De taggar du använder mest har en egen lista.',
        ],
      },
      {
        en: [
          'All in one place',
          'The suggestions for the whole home are gathered on the Start screen. Take one when you have a minute to spare.',
        ],
        sv: [
          'Allt på ett ställe',
          'Förslagen för hela hemmet finns samlade på startsidan. Ta ett när du har en minut över.',
        ],
      },
      {
        en: ['No, thank you', 'Not for you? Dismiss the suggestion, and it does not come back.'],
        sv: ['Nej tack', 'Passar det inte? Ta bort förslaget, så kommer det inte tillbaka.'],
      },
    ],
  ),
  tutorial(
    'tips',
    {
      en: ['Tips', 'Small advice that saves time, money or trouble'],
      sv: ['Tips', 'Små råd som sparar tid, pengar eller besvär'],
    },
    [
      {
        en: [
          'Advice that fits',
          'Tips show in the folders they concern. In the folder of the washing machine you may read how to clean its filter.',
        ],
        sv: [
          'Råd som passar',
          'Tipsen dyker upp i de mappar de gäller. I tvättmaskinens mapp kan du få läsa hur man rengör filtret.',
        ],
      },
      {
        en: [
          'Read more',
          'Under Articles on the Start screen there are longer texts about looking after a home.',
        ],
        sv: ['Läs mer', 'Under Artiklar på startsidan finns längre texter om att ta hand om ett hem.'],
      },
      {
        en: [
          'Done with it?',
          'Tap the badge in the corner once you have read a tip, and it no longer counts as new. More come with your next folders.',
        ],
        sv: [
          'Klar med det?',
          'Tryck på märket i hörnet när du har läst ett tips, så räknas det inte längre som nytt. Fler kommer med dina nästa mappar.',
        ],
      },
    ],
  ),
  tutorial(
    'help',
    {
      en: ['Help me, Vorla!', 'Ask anything about your home'],
      sv: ['Hjälp mig, Vorla!', 'Fråga vad som helst om ditt hem'],
    },
    [
      {
        en: [
          'Just ask',
          'How do I get candle wax out of a tablecloth? Why does the radiator gurgle? Write your question as if you asked a handy friend.',
        ],
        sv: [
          'Fråga på',
          'Hur får jag bort stearin från en duk? Varför kluckar elementet? Skriv din fråga som om du frågade en händig vän.',
        ],
      },
      {
        en: [
          'Tell a little more',
          '“How do I clean the oven?” gets a general answer. “How do I remove burnt sugar from the glass of an oven door?” gets a useful one.',
        ],
        sv: [
          'Berätta lite mer',
          '”Hur rengör jag ugnen?” ger ett allmänt svar. ”Hur får jag bort bränt socker från glaset i en ugnslucka?” ger ett användbart.',
        ],
      },
      {
        en: [
          'One thing at a time',
          'Divide a big question into small ones. And if the answer misses the point, change the question and ask again.',
        ],
        sv: [
          'En sak i taget',
          'Dela upp en stor fråga i flera små. Och om svaret missar målet, ändra frågan och ställ den igen.',
        ],
      },
      {
        en: [
          'Think for yourself too',
          'An answer can be wrong while it sounds sure. Check what matters. Leave electricity, gas and water pipes to a professional.',
        ],
        sv: [
          'Tänk själv också',
          'Ett svar kan vara fel även när det låter säkert. Kontrollera det som är viktigt. Överlåt el, gas och vattenledningar åt ett proffs.',
        ],
      },
      {
        en: [
          'Keep it to the home',
          'Your question may be sent to a service outside Vorla. Write nothing private in it, and ask about the house rather than about people.',
        ],
        sv: [
          'Håll dig till hemmet',
          'Din fråga kan skickas till en tjänst utanför Vorla. Skriv inget privat i den, och fråga om huset snarare än om människor.',
        ],
      },
    ],
  ),
  // Not shown as long as it has no name: its last pages are still to be written.
  tutorial(
    '',
    {
      en: ['Articles', 'Worth reading about homes'],
      sv: ['Artiklar', 'Läsvärt om hem'],
    },
    [
      {
        en: [
          'Read and be inspired',
          'Among the articles you find guides and good advice on living in, caring for and improving your home.',
        ],
        sv: [
          'Läs och låt dig inspireras',
          'Bland artiklarna finns guider och goda råd om att bo i, sköta om och förbättra ditt hem.',
        ],
      },
      { en: ['...', '...'], sv: ['...', '...'] },
      { en: ['...', '...'], sv: ['...', '...'] },
    ],
  ),
];
