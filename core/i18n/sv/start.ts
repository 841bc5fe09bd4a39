/**
 * Supplies the Swedish wording for the start screen, receipt details, tiles, sorting, file lists
 * and the pickers for adding things. Singular and plural are separate keys and nothing here
 * chooses between them, so the caller must: one task left takes taskSnapshot, three take
 * taskSnapshots and give "3 uppgifter kvar". In yourInbox the form one has its 1 written out,
 * whereas other needs {{count}}. The folder button has no space between its slots because in
 * carries its own: "i " and "Kök" give "Lägg till i Kök", and an empty preposition gives "Lägg
 * till Kök". The 5 in reorderScreen.quickActions is wording only and enforces no limit.
 */
export const start = {
  quickStartScreen: {
    start: 'Start',
    recent: 'Senaste',
    whatsNew: 'Nytt',
    favourites: 'Favoriter',
    suggested: 'Förslag till dig',
    history: 'Historik',
    showMore: 'Visa mer',
    inbox: 'Inbox',
    articles: 'Artiklar',
    added: 'Tillagt',
    pagination: '({{shown}} av {{total}})',
    showAll: 'Visa alla',
    showLess: 'Visa färre',
    customizeSections: {
      reorder: {
        title: 'Sortera favoriter',
        description: 'Bestäm ordningen på dina favoriter',
      },
      clearHistory: {
        title: 'Rensa historik',
        description: 'Töm listan över det du nyligen har öppnat',
      },
      dimissAll: {
        title: 'Rensa alla',
        description: 'Markera allt som sett',
      },
      setSize: {
        title: 'Storlek',
        description: 'Välj hur stora rutorna ska vara',
      },
      reorderBlocks: {
        title: 'Anpassa startskärmen',
        description: 'Ordna informationen som du vill ha den',
      },
    },
  },
  receiptContentScreen: {
    saving: 'Sparar ditt kvitto…',
    saved: 'Ditt kvitto är sparat!',
    manage: 'Lägg till detaljer',
    return: 'Tillbaka till {{screen}}',
    scanNext: 'Skanna nästa kvitto',
    fields: {
      vendor: {
        title: 'Butik',
        placeholder: 'Ange butik',
        inputPlaceholder: 'Butikens namn',
      },
      purchased_at: {
        title: 'Köpdatum',
        placeholder: 'Ange datum',
      },
      amount: {
        title: 'Belopp',
        placeholder: 'Ange belopp',
        inputPlaceholder: 'Totalt belopp',
      },
      expenseTypes: {
        title: 'Kategori',
        placeholder: 'Välj kategorier',
      },
      tagged: {
        title: 'Mapp',
        placeholder: 'Välj mapp',
      },
      description: {
        title: 'Beskrivning',
        placeholder: 'Ange beskrivning',
        inputPlaceholder: 'Vad köpte du?',
      },
      activatedPlaceholder: 'Tryck på kvittot eller skriv',
    },
  },
  squarePlates: {
    article: 'Artikel',
    untitled: 'Namnlös',
    unassigned: 'Ingen mapp',
    arNote: '{{count}} AR-markör',
    arNotes: '{{count}} AR-markörer',
    tasksList: {
      tasksCompleted: '{{completed}} av {{total}} klara',
      taskSnapshot: '{{uncompleted}} uppgift kvar',
      taskSnapshots: '{{uncompleted}} uppgifter kvar',
      taskChange: '{{new}} ny uppgift',
      taskChanges: '{{new}} nya uppgifter',
    },
    inbox: {
      emailed: 'Mailad {{time}}',
      shared: 'Delad {{time}}',
      count: 'Inbox {{count}}',
      yourInbox: {
        one: '1 sak i din Inbox',
        other: '{{count}} saker i din Inbox',
      },
    },
  },
  reorderScreen: {
    favorites: 'Sortera dina favoriter',
    homes: 'Sortera dina hem',
    pionTypes: 'Sortera filtyper',
    homeShortcuts: 'Sortera dina genvägar',
    blocks: 'Ordna din startskärm',
    addOrRemove: 'Lägg till eller ta bort',
    all: 'Alla',
    quickActions: 'Välj upp till 5 snabbval',
    taskLists: 'Sortera dina listor',
    homeImages: 'Sortera ditt hemgalleri',
  },
  informationScreen: {
    editView: 'Ändra',
    unsorted: 'Inte i någon mapp',
    pions: {
      brand: {
        title: 'Varumärken',
        all: 'Alla varumärken',
      },
      pdf: {
        title: 'Dokument',
        all: 'Alla dokument',
      },
      note: {
        title: 'Anteckningar',
        all: 'Alla anteckningar',
      },
      photo: {
        title: 'Bilder',
        all: 'Alla bilder',
      },
      receipt: {
        title: 'Kvitton',
        all: 'Alla kvitton',
      },
      typePlate: {
        title: 'Typskyltar',
        all: 'Alla typskyltar',
      },
      url: {
        title: 'Länkar',
        all: 'Alla länkar',
      },
      youtube: {
        title: 'Videor',
        all: 'Alla videor',
      },
      arNote: {
        title: 'AR-markörer',
        all: 'Alla AR-markörer',
      },
    },
  },
  dynamicPicker: {
    folder: {
      title: 'Ny mapp',
      contentText: 'Lägg till något annat',
      topButton: 'Lägg till {{preposition}}{{folder}}',
      in: 'i ',
      anything: 'Vad som helst',
      withoutTag: 'utan tagg',
    },
    files: {
      title: 'Ny fil',
      contentText: 'Lägg till något annat',
      topButton: 'Lägg till {{pionType}}',
    },
    quickActions: {
      title: 'Snabbval',
      showMore: 'Visa alla snabbval',
      showLess: 'Visa färre snabbval',
      edit: 'Ändra',
    },
  },
  messages: {
    show: 'Visa tips',
    hide: 'Dölj tips',
    stop: 'Sluta visa tips på den här skärmen',
  },
};
