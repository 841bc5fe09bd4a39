/**
 * Supplies the Swedish wording for sharing into the app, input hints, search, the introductory
 * slides and the scanning overlays. The values differ in shape, so a reader must know its key:
 * brandSlider and backSlider are bare strings, actionTileFetchDataSlider is an object, and
 * addMoreInfoSlider.slide2 is an array of two strings among plain ones. Share titles take their
 * subject from typeTitles: with "Dina bilder" as {{type}}, multiItemsTitle reads "Dina bilder
 * delas", then "nu till Vorla" on the next line. The receipt overlay has two instructions, text
 * for automatic scanning and byButton for taking the picture by hand, so they must not be swapped.
 */
export const introductions = {
  shareExtension: {
    createNewPion: 'Spara som ny',
    uploadingFile: 'Laddar upp din fil…',
    uploadingFiles: 'Laddar upp dina filer…',
    pionCreated: 'Sparat i Vorla',
    singleItemTitle: '{{type}} delas \nnu till Vorla',
    multiItemsTitle: '{{type}} delas \nnu till Vorla',
    saveToInbox: 'Spara till inbox',
    savedInboxOverlay: 'Sparat till din inbox!',
    saveAndOpen: 'Spara & öppna',
    buttonsDescription: 'Skicka direkt till din Inbox \neller spara och öppna appen nu',
    uploading: 'Laddar upp...\n',
    typeTitles: {
      url: 'Din länk',
      pdf: 'Ditt dokument',
      note: 'Texten',
      photo: 'Din bild',
      photos: 'Dina bilder',
    },
    login: {
      title: 'Ojdå!\n\nDu verkar inte vara inloggad i Vorla',
      description:
        'Du måste vara inloggad för att kunna dela till Vorla. Starta Vorla och logga in. Försök sen igen.',
      startVorla: 'Starta Vorla',
    },
  },
  tooltips: {
    brandSuggestionsStep0: 'Börja med att ange märket',
    brandSuggestionsStep1: 'Ange nu modellen',
    brandSuggestionsStep2: 'Det är allt vi behöver. Bra jobbat!',
    enterBrandInput: 'Skriv de första bokstäverna i märket',
    enterModelInput: 'Skriv de första tecknen i modellen',
    selectFromSuggestion: 'Välj ett av förslagen eller fortsätt skriva',
  },
  search: {
    placeholder: 'Sök',
    recent: 'Senaste',
    backToSearchTitle: 'Sök',
    notFound: 'Inga träffar',
    searchIn: 'Sök i {{home}}',
    showMore: 'Visa {{total}} till',
    allFilter: {
      title: 'Mappar',
      content: 'Filer',
      tags: 'Taggade',
    },
    allFilterSections: {
      title: 'mappar',
      content: 'filer',
      tags: 'Taggad med',
    },
  },
  slider: {
    close: 'STÄNG',
    replay: 'Visa igen',
  },
  slide: {
    welcome: 'Välkommen till Vorla!',
    home: 'Här samlar du allt om ditt hem',
    rooms: 'Varje hem har sina rum',
    addRooms: 'Nu lägger vi till rummen du har',
    decision: {
      text: 'Vill du lägga till dina rum nu?',
      yes: 'Ja, vi kör',
      no: 'Inte nu',
    },
  },
  cardSlide: {
    card: 'Det här är en mapp',
    each: 'Varje mapp samlar allt om en sak på ett ställe',
    possibilities: 'Det kan vara ett rum, en maskin, en bil eller vad som helst',
    titles: 'Titeln berättar vad mappen handlar om',
    information: 'Fyll den med bilder, dokument, kvitton och anteckningar',
    todos: {
      title: 'Att göra',
      description: 'Här föreslår Vorla vad som är värt att lägga till',
    },
    explore: {
      title: 'Se dig omkring!',
      replay: 'Visa igen',
      ok: 'Ok',
    },
  },
  kitchenSlider: {
    text: 'Vi börjar med',
    kitchen: 'Kök',
    slide1: 'Köket är fullt av saker med kvitton, manualer och garantier',
    slide2: 'Lägg till dem här, så hittar du dem när du behöver dem',
    teaser: 'Prova med ditt kylskåp!',
  },
  actionTileBMSlider:
    'När Vorla vet märke och modell kan vi hitta manualer, reservdelar och produktbilder åt dig',
  actionTileFetchDataSlider: {
    slide1: 'Nu letar Vorla efter information om din produkt',
    slide2: 'Vi säger till så snart vi hittar något',
  },
  brandSlider: 'Ange märke och modell själv, eller ta en bild på typskylten',
  backSlider: 'Gå tillbaka till startskärmen',
  dataPlateOverlay: {
    title: 'Skanna typskylt',
    text: 'Håll telefonen rakt, i antingen porträtt- eller landskapsläge',
    ok: 'Jag fattar',
    neverShowAgain: 'Visa inte igen',
  },
  receiptOverlay: {
    title: 'Skanna kvitto',
    text: 'Placera kvittot mot en kontrasterande bakgrund\n\nHåll telefonen över \nkvittot så skannas det automatiskt',
    byButton:
      'Placera kvittot mot en kontrasterande bakgrund\n\nTa sedan en bild av det: den runda knappen öppnar enhetens kamera',
    ok: 'Jag fattar',
    neverShowAgain: 'Visa inte igen',
  },
  arOverlay: {
    title: 'AR-markörer',
    text: 'Rör din iPhone för att läsa av området\n\nTryck på skärmen för att sätta ut en markör',
    ok: 'Jag fattar',
    neverShowAgain: 'Visa inte igen',
  },
  brandAndModelSlider: {
    title: 'Ange varumärke \noch modell\n',
    text: 'Om du vill så kan du skriva in \nserienummer och övrig info också,\nmen det är inte nödvändigt just nu',
  },
  recognitionSlider: {
    title: 'Låt Vorla\nfylla i texten',
    text: 'Tryck på ett ord i bilden\nför att lägga det i fältet',
  },
  addMoreInfoSlider: {
    slide1: 'En bra början!',
    slide2: ['Ju mer du lägger till,', 'desto mer nytta har du av Vorla'],
    slide3: 'Har du kvittot, manualen eller en bild?',
    slide4: 'Lägg till dem nu, eller när det passar dig',
  },
};
