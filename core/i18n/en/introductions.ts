/**
 * Gives the English texts for sharing into the app, search, tooltips and the introductory slides
 * and overlays. One of the typeTitles is meant for the type placeholder, as in "Your link is
 * being" for one item or "Your images are being" for several, so each must read as the start of a
 * sentence. Line breaks inside strings are part of the layout. Shapes differ: brandSlider,
 * backSlider and actionTileBMSlider are plain strings, and slide2 of addMoreInfoSlider is an array
 * of two parts, so code reading them relies on that shape. allFilter and allFilterSections share
 * their keys but differ in wording; change both together.
 */
export const introductions = {
  shareExtension: {
    createNewPion: 'Save as new',
    uploadingFile: 'Uploading your file…',
    uploadingFiles: 'Uploading your files…',
    pionCreated: 'Saved in Vorla',
    singleItemTitle: '{{type}} is being \nadded to Vorla',
    multiItemsTitle: '{{type}} are being \nadded to Vorla',
    saveToInbox: 'Save to inbox',
    savedInboxOverlay: 'Your stuff is now in your inbox!',
    saveAndOpen: 'Save and open',
    buttonsDescription: 'Send directly to your Inbox \nor save and open the app now',
    uploading: 'Uploading…\n',
    typeTitles: {
      url: 'Your link',
      pdf: 'Your document',
      note: 'The text',
      photo: 'Your image',
      photos: 'Your images',
    },
    login: {
      title: 'Oups!\n\nIt looks like you are not logged in to Vorla',
      description:
        'You need to be logged in to Vorla to do this action. Launch Vorla and log in. After that, you can come back and share your content',
      startVorla: 'Start Vorla',
    },
  },
  tooltips: {
    brandSuggestionsStep0: 'Start by entering the brand',
    brandSuggestionsStep1: 'Now enter the model',
    brandSuggestionsStep2: 'That’s all we need. Well done!',
    enterBrandInput: 'Type the first letters of the brand',
    enterModelInput: 'Type the first characters of the model',
    selectFromSuggestion: 'Pick one of the suggestions, or keep typing',
  },
  search: {
    placeholder: 'Search',
    recent: 'Recent',
    backToSearchTitle: 'Search',
    notFound: 'No results found',
    searchIn: 'Search in {{home}}',
    showMore: 'Show {{total}} more',
    allFilter: {
      title: 'Folders',
      content: 'Files',
      tags: 'Tagged',
    },
    allFilterSections: {
      title: 'folders',
      content: 'files',
      tags: 'Tagged with',
    },
  },
  slider: {
    close: 'CLOSE',
    replay: 'Show again',
  },
  slide: {
    welcome: 'Welcome to Vorla!',
    home: 'This is where your home lives',
    rooms: 'Every home has its rooms',
    addRooms: 'Let’s add the rooms you have',
    decision: {
      text: 'Do you want to add your rooms now?',
      yes: 'Yes, let’s go',
      no: 'Not now',
    },
  },
  cardSlide: {
    card: 'This is a folder',
    each: 'Each folder keeps everything about one thing in one place',
    possibilities: 'It can be a room, an appliance, a car or anything else',
    titles: 'The title tells you what the folder is about',
    information: 'Fill it with photos, documents, receipts and notes',
    todos: {
      title: 'To-dos',
      description: 'Here Vorla suggests what is worth adding',
    },
    explore: {
      title: 'Now have a look around!',
      replay: 'Show again',
      ok: 'Ok',
    },
  },
  kitchenSlider: {
    text: 'Let’s begin with the',
    kitchen: 'Kitchen',
    slide1: 'The kitchen is full of things with receipts, manuals and warranties',
    slide2: 'Add them here, and you’ll find them when you need them',
    teaser: 'Try it with your fridge!',
  },
  actionTileBMSlider:
    'When Vorla knows the brand and model, it can find manuals, spare parts and product photos for you',
  actionTileFetchDataSlider: {
    slide1: 'Vorla is now looking for information about your product',
    slide2: 'We’ll let you know as soon as we find something',
  },
  brandSlider: 'Enter the brand and model yourself, or take a photo of the data plate',
  backSlider: 'Go back to the home screen',
  dataPlateOverlay: {
    title: 'Scan data plate',
    text: 'Hold the phone in strict portrait or landscape when scanning',
    ok: 'Ok',
    neverShowAgain: 'Never show again',
  },
  receiptOverlay: {
    title: 'Scan receipt',
    text: 'Place the receipt on a contrasting background\n\nWhen correctly aligned, it will scan automatically',
    byButton:
      'Place the receipt on a contrasting background\n\nThen take its photo: the round button opens the camera of your device',
    ok: 'Ok',
    neverShowAgain: 'Never show again',
  },
  arOverlay: {
    title: 'AR markers',
    text: 'Move iPhone to map the area\n\nTap screen to add a marker',
    ok: 'Ok',
    neverShowAgain: 'Never show again',
  },
  brandAndModelSlider: {
    title: 'Enter brand \nand model\n',
    text: 'If you want, you can add serial \nnumber and other info as well, \nbut it’s not required right now',
  },
  recognitionSlider: {
    title: 'Let the text\nfill itself in',
    text: 'Tap a word in the picture\nto put it in the field',
  },
  addMoreInfoSlider: {
    slide1: 'A good start!',
    slide2: ['The more you add,', 'the more useful Vorla gets'],
    slide3: 'What about the receipt, the manual or a photo?',
    slide4: 'Add them now, or whenever it suits you',
  },
};
