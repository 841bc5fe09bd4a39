/**
 * Supplies the Swedish wording for the parts around the screens: tabs, headers, general buttons,
 * the start greeting and labels for controls without text. It is spread first in svTranslations,
 * so a later section that declared common, for instance, would replace the whole group and lose
 * common.cancel, as spreads do not merge nested objects. Slots sit inside whole sentences: current
 * 2 and amount 5 turn controls.page into "Sida 2 av 5".
 */
export const shell = {
  tabbar: {
    home: 'Mappar',
    feed: 'Flöde',
    add: 'Lägg till',
    activity: 'Händelser',
    timeline: 'Tidslinje',
    search: 'Sök & filtrera',
    tasks: 'Att göra',
    vorlaStart: 'Start',
    information: 'Filer',
  },
  // What a screen reader says of controls that show no text.
  controls: {
    close: 'Stäng',
    dismiss: 'Avfärda',
    day: 'Dag',
    loading: 'Laddar',
    decimalSeparator: 'Decimalkomma',
    erase: 'Sudda',
    showPassword: 'Visa lösenordet',
    hidePassword: 'Dölj lösenordet',
    previousPage: 'Föregående sida',
    nextPage: 'Nästa sida',
    page: 'Sida {{current}} av {{amount}}',
    menu: 'Meny',
    settings: 'Inställningar',
    title: 'Titel',
  },
  header: {
    back: 'Tillbaka',
    done: 'Klar',
    cancel: 'Avbryt',
    delete: 'Radera',
    placeInFolder: 'Placera i mapp',
    clear: 'Rensa',
  },
  common: {
    continue: 'Fortsätt',
    next: 'Nästa',
    skipThis: 'Hoppa över',
    noName: 'Hej',
    cancel: 'Avbryt',
    confirm: 'Bekräfta',
    menu: {
      favorite: {
        add: {
          title: 'Favorit',
          description: 'Lägg till som favorit på startskärmen',
        },
        remove: {
          title: 'Avmarkera favorit',
          description: 'Ta bort som favorit på startskärmen',
        },
      },
    },
  },
  startScreen: {
    title: 'Välkommen tillbaka!',
    placeholder: 'Vänta ett ögonblick medan vi\nhämtar din information',
  },
  feed: {
    title: 'Artiklar',
  },
};
