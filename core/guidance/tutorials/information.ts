/*
 * Closes the tutorial list with the pages a user turns to for reassurance or contact: who can see
 * a home, where the settings are, how to reach people behind Vorla, and what the app is for. As in
 * the sibling groups, tutorial() turns bilingual text into entries at load time, and howVorlaWorks
 * appends the result after assistance. Several pages make promises about access, shared links and
 * passwords, so a change to how those work has to be carried over to the wording here. Directions
 * in the text, such as the chat being among the quick actions, depend on lists kept elsewhere.
 */
import { tutorial } from '../build';

/**
 * These entries come last in howVorlaWorks: with eight in features and five in assistance before
 * them, 'security' stands at introduction.length + screens.length + 13, and 'about' three places
 * later ends the list. The label pair 'More information' / 'Mer information' belongs to the
 * leading entry, so keep it there when reordering. The chat page sends readers to the quick
 * actions, which holds as long as quickActions keeps its 'chat' entry. 'Users with access' is also
 * named on the 'invite' pages in features, so rename both together. Apostrophes in the text are
 * typographic, because a straight one would end the single-quoted string.
 */
export const information = [
  tutorial(
    'security',
    {
      en: ['Security', 'Who can see what you keep here'],
      sv: ['Säkerhet', 'Vem som kan se det du sparar här'],
    },
    [
      {
        en: [
          'Only those you invite',
          'Your home is seen by you and by the people you have invited. You find them all in the settings of the home, under Users with access.',
        ],
        sv: [
          'Bara de du bjuder in',
          'Ditt hem kan ses av dig och av dem du har bjudit in. Du hittar dem i hemmets inställningar, under Personer med tillgång.',
        ],
      },
      {
        en: [
          'Lose the phone, keep the home',
          'Everything is saved on the server, not only in your phone. Sign in on a new phone, and your home is there.',
        ],
        sv: [
          'Tappa telefonen, inte hemmet',
          'Allt sparas på servern, inte bara i telefonen. Logga in på en ny telefon, så finns ditt hem där.',
        ],
      },
      {
        en: [
          'A lock of its own',
          'With App Lock, Vorla asks for your fingerprint or pass code before it shows anything. Turn it on in the settings of your account.',
        ],
        sv: [
          'Ett eget lås',
          'Med applås frågar Vorla efter fingeravtryck eller lösenkod innan något visas. Du slår på det i inställningarna för ditt konto.',
        ],
      },
      {
        en: [
          'Links that you share',
          'Whoever has a shared link can read what it leads to, and nothing else. It stops working after a time. Send it only to those it is meant for.',
        ],
        sv: [
          'Länkar du delar',
          'Den som har en delad länk kan läsa det den leder till, men inget annat. Den slutar fungera efter en tid. Skicka den bara till dem den är till för.',
        ],
      },
      {
        en: [
          'A good password',
          'Choose a long one that you use nowhere else. If you think somebody knows it, change it at once in the settings of your account.',
        ],
        sv: [
          'Ett bra lösenord',
          'Välj ett långt som du inte använder någon annanstans. Om du tror att någon kan det, byt det genast i inställningarna för ditt konto.',
        ],
      },
    ],
    { en: 'More information', sv: 'Mer information' },
  ),
  tutorial(
    'settings',
    {
      en: ['Settings', 'For your home, your account and the app'],
      sv: ['Inställningar', 'För hemmet, kontot och appen'],
    },
    [
      {
        en: [
          '',
          'The settings have three pages: one for your homes, one for your account and one about the app. Switch between them at the top.',
        ],
        sv: [
          'Tre sidor',
          'Inställningarna har tre sidor: en för dina hem, en för ditt konto och en om appen. Byt mellan dem högst upp.',
        ],
      },
      {
        en: [
          'Your home',
          'Address, rooms, heating, insurance, mortgage: this is where the facts about the home are kept. Fill in what you know. It is good to have when somebody asks.',
        ],
        sv: [
          'Ditt hem',
          'Adress, rum, värme, försäkring, lån: det är här uppgifterna om hemmet finns. Fyll i det du vet. Det är bra att ha när någon frågar.',
        ],
      },
      {
        en: [
          'Your account',
          'Here you choose the language and which notifications you get, and change your e-mail address or password.',
        ],
        sv: [
          'Ditt konto',
          'Här väljer du språk och vilka notiser du vill få, och byter e-mailadress eller lösenord.',
        ],
      },
    ],
  ),
  tutorial(
    'chat',
    {
      en: ['Chat with us', 'There are people behind Vorla'],
      sv: ['Chatta med oss', 'Det finns människor bakom Vorla'],
    },
    [
      {
        en: [
          'Got stuck?',
          'Write to us, and we will help you on. You find the chat among the quick actions on the Start screen.',
        ],
        sv: [
          'Har du kört fast?',
          'Skriv till oss så hjälper vi dig vidare. Du hittar chatten bland snabbvalen på startsidan.',
        ],
      },
      {
        en: [
          'Tell what happened',
          'What did you want to do, and what happened instead? The more we know, the faster we find the answer.',
        ],
        sv: [
          'Berätta vad som hände',
          'Vad ville du göra, och vad hände i stället? Ju mer vi vet, desto fortare hittar vi svaret.',
        ],
      },
      {
        en: [
          'Show us',
          'A picture of the screen says more than many words. Look through it before you send it, so that it shows nothing private.',
        ],
        sv: [
          'Visa oss',
          'En bild av skärmen säger mer än många ord. Titta igenom den innan du skickar, så att den inte visar något privat.',
        ],
      },
      {
        en: [
          'Tell us what you miss',
          'Many of the best ideas come from those who use Vorla every day. What would make it better for you? 💡',
        ],
        sv: [
          'Säg vad du saknar',
          'Många av de bästa idéerna kommer från dem som använder Vorla varje dag. Vad skulle göra det bättre för dig? 💡',
        ],
      },
      {
        en: ['Your password is yours', 'We never ask for your password. If somebody does, it isn’t us.'],
        sv: ['Lösenordet är ditt', 'Vi frågar aldrig efter ditt lösenord. Om någon gör det är det inte vi.'],
      },
    ],
  ),
  tutorial(
    'about',
    {
      en: ['About Vorla', 'The app, and where to read more'],
      sv: ['Om Vorla', 'Appen, och var du kan läsa mer'],
    },
    [
      {
        en: [
          'A memory for your home',
          'Homes outlive the people who remember how they were built. Vorla keeps the knowledge where it belongs: with the home.',
        ],
        sv: [
          'Ett minne åt ditt hem',
          'Hem lever längre än de som minns hur de byggdes. Vorla ser till att kunskapen finns där den hör hemma: hos hemmet.',
        ],
      },
      {
        en: [
          'Your information is yours',
          'How we treat what you save is described under About Privacy and Security, on the About page of the settings.',
        ],
        sv: [
          'Din information är din',
          'Hur vi hanterar det du sparar står under Om integritet och säkerhet, på sidan Om i inställningarna.',
        ],
      },
      {
        en: ['Do you like Vorla?', 'Tell somebody who has just moved. There is no better time to begin. 🧡'],
        sv: [
          'Gillar du Vorla?',
          'Berätta för någon som just har flyttat. Det finns inget bättre tillfälle att börja. 🧡',
        ],
      },
    ],
  ),
];
