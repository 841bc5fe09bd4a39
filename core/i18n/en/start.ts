/**
 * Supplies the English texts for the start view, receipts, tiles, reordering, file overviews and
 * pickers. Counted texts come in two forms. `yourInbox` has `one` and `other`, which fits
 * `Plural`, so its own path is a key and the count decides the form. Pairs such as `arNote` and
 * `arNotes` are separate keys, so the caller must choose between them. Some texts are joined from
 * parts: `topButton` has no space between its two placeholders, so the one ending `in` must stay.
 * With "in " and "Kitchen" it reads "Add in Kitchen"; without a preposition, "Add Kitchen".
 */
export const start = {
  quickStartScreen: {
    start: 'Start',
    recent: 'Recent',
    whatsNew: "What's new",
    favourites: 'Favorites',
    suggested: 'Suggested for you',
    history: 'History',
    showMore: 'Show more',
    inbox: 'Inbox',
    articles: 'Articles',
    added: 'Added',
    pagination: '({{shown}} of {{total}})',
    showAll: 'Show all',
    showLess: 'Show fewer',
    customizeSections: {
      reorder: {
        title: 'Reorder Favorites',
        description: 'Customize the order of your favorites',
      },
      clearHistory: {
        title: 'Clear history',
        description: 'Remove all recent actions',
      },
      dimissAll: {
        title: 'Dismiss all',
        description: 'Mark everything as seen',
      },
      setSize: {
        title: 'Size',
        description: 'Choose how large the tiles are',
      },
      reorderBlocks: {
        title: 'Customize start view',
        description: 'Arrange information as you prefer',
      },
    },
  },
  receiptContentScreen: {
    saving: 'Saving your receipt…',
    saved: 'Your receipt is saved!',
    manage: 'Add details',
    return: 'Return to {{screen}}',
    scanNext: 'Scan next receipt',
    fields: {
      vendor: {
        title: 'Store',
        placeholder: 'Enter store',
        inputPlaceholder: 'Name of the store',
      },
      purchased_at: {
        title: 'Purchase date',
        placeholder: 'Enter date',
      },
      amount: {
        title: 'Amount',
        placeholder: 'Enter amount',
        inputPlaceholder: 'Total amount',
      },
      expenseTypes: {
        title: 'Category',
        placeholder: 'Select categories',
      },
      tagged: {
        title: 'Folder',
        placeholder: 'Select folder',
      },
      description: {
        title: 'Description',
        placeholder: 'Enter description',
        inputPlaceholder: 'What did you buy?',
      },
      activatedPlaceholder: 'Tap receipt or Enter',
    },
  },
  squarePlates: {
    article: 'Article',
    untitled: 'Untitled',
    unassigned: 'No folder',
    arNote: '{{count}} AR marker',
    arNotes: '{{count}} AR markers',
    tasksList: {
      tasksCompleted: '{{completed}} of {{total}} completed',
      taskSnapshot: '{{uncompleted}} task left',
      taskSnapshots: '{{uncompleted}} tasks left',
      taskChange: '{{new}} new task',
      taskChanges: '{{new}} new tasks',
    },
    inbox: {
      emailed: 'E-mailed {{time}}',
      shared: 'Shared {{time}}',
      count: 'Inbox {{count}}',
      yourInbox: {
        one: '1 item in your Inbox',
        other: '{{count}} items in your Inbox',
      },
    },
  },
  reorderScreen: {
    favorites: 'Arrange your favorites',
    homes: 'Sort your homes',
    pionTypes: 'Arrange file types',
    homeShortcuts: 'Arrange your shortcuts',
    blocks: 'Arrange your start screen',
    addOrRemove: 'Add or remove',
    all: 'All',
    quickActions: 'Select up to 5 quick actions',
    taskLists: 'Arrange your lists',
    homeImages: 'Arrange your home gallery',
  },
  informationScreen: {
    editView: 'Edit',
    unsorted: 'Not in any folder',
    pions: {
      brand: {
        title: 'Brands',
        all: 'All brands',
      },
      pdf: {
        title: 'Documents',
        all: 'All documents',
      },
      note: {
        title: 'Notes',
        all: 'All notes',
      },
      photo: {
        title: 'Images',
        all: 'All images',
      },
      receipt: {
        title: 'Receipts',
        all: 'All receipts',
      },
      typePlate: {
        title: 'Data plates',
        all: 'All data plates',
      },
      url: {
        title: 'Links',
        all: 'All links',
      },
      youtube: {
        title: 'Videos',
        all: 'All videos',
      },
      arNote: {
        title: 'AR markers',
        all: 'All AR markers',
      },
    },
  },
  dynamicPicker: {
    folder: {
      title: 'New folder',
      contentText: 'Add something else',
      topButton: 'Add {{preposition}}{{folder}}',
      in: 'in ',
      anything: 'Anything',
      withoutTag: 'without tag',
    },
    files: {
      title: 'New file',
      contentText: 'Add something else',
      topButton: 'Add {{pionType}}',
    },
    quickActions: {
      title: 'Quick actions',
      showMore: 'See all actions',
      showLess: 'Show fewer actions',
      edit: 'Edit',
    },
  },
  messages: {
    show: 'Show tips',
    hide: 'Hide tips',
    stop: 'Stop showing tips on this screen',
  },
};
