/**
 * Supplies the Swedish wording for the activity list with its inbox and empty states, and for
 * uploads, poor connections, permission prompts, tutorials, unexpected errors and the home gallery
 * explanation. Inbox lines are put together from parts: by starts with a space because {{byUser}}
 * follows its word directly, so createdBy "Anna" gives "Mailat av Anna", while an empty {{byUser}}
 * leaves a clean "Mailat". With several homes, {{byUser}} moves behind the time on the second
 * line. Each permission title stops mid-sentence and its description finishes it, so translate the
 * pair together. The skipAlert text warns that removal reaches people sharing the homes and cannot
 * be undone.
 */
export const activity = {
  activity: {
    clearAll: 'Rensa alla',
    markRead: 'Markera alla som lästa',
    dimissAll: 'Rensa allt nytt',
    oldTips: 'Tidigare tips',
    skipAlert: {
      title: 'Ta bort alla att-göra?',
      content:
        'Detta kommer ta bort alla föreslagna att-göra-aktiviteter från alla dina hem. Notera att allt detta även kommer försvinna hos de personer som du delar hem med. Du kan inte ångra denna åtgärd.',
      cancel: 'Avbryt',
      remove: 'Ta bort alla',
    },
    dismissGuide: {
      title: 'Ta bort guiden?',
      text: 'Du kan alltid hitta den igen bland guiderna',
      cancel: 'Avbryt',
      remove: 'Ta bort',
    },
    inbox: {
      pionRightTitleOneHome: 'Mailat{{byUser}}\n{{time}}',
      pionRightTitleMultipleHome: 'Mailat till {{home}}\n{{time}}{{byUser}}',
      sharedPionRightTitle: 'Delad{{byUser}}\n{{time}}',
      by: ' av {{createdBy}}',
    },
    placeholders: {
      all: {
        title: 'Slappna av. Ta det lugnt.',
        subtitle: 'Du behöver inte göra nåt just nu.',
      },
      todo: {
        title: 'Klart! Inga uppgifter här!',
        subtitle: 'Men har du lagt in ditt senaste, dyra köp?',
      },
      new: {
        title: 'Inget nytt här!',
        subtitle: 'Dags att låta Vorla hitta mer info åt dig?',
      },
      guides: {
        title: 'Inga guider just nu!',
        subtitle: 'Nya guider dyker upp här',
      },
      tips: {
        title: 'Tomt på tips!',
        subtitle: 'Vi återkommer strax med fler nyttigheter!',
      },
    },
  },
  recognition: {
    title: 'Analysera text',
    recognizing: 'Analyserar text...',
    addInfo: 'Lägg nu till',
  },
  uploading: {
    cancel: 'Avbryta uppladdningen och radera bilden?',
    viewFullScreen: 'Visa i helskärm',
  },
  network: {
    slowConnection: 'Långsam uppkoppling',
    tryReconnecting:
      'Det verkar som att uppkopplingen är dålig just nu. Anslut till ett starkare nätverk om du kan och försök igen.',
    badConnection: 'Dålig internetuppkoppling',
  },
  permissions: {
    cancel: 'Avbryt',
    ok: 'Ok',
    askLater: 'Kanske senare',
    camera: {
      title: 'Vi behöver det här för att',
      description: 'Ta bilder och skanna dokument med Vorla-appen',
    },
    storage: {
      title: 'Vi behöver det här för att',
      description: 'Ladda upp bilder till ditt hem i Vorla-appen',
    },
    location: {
      title: 'Vi behöver det här för att',
      description: 'snabbt hitta din adress och ge dig relevant information om ditt hem',
    },
  },
  tutorials: {
    mainTitle: 'Så fungerar Vorla',
    tumbnailPageCounter: '{{amount}} sidor',
    pagination: '{{current}} av {{amount}}',
  },
  appError: {
    unexpectedCaption: 'Något oväntat hände',
    generalError: 'Något gick fel',
    unexpectedDescription:
      'Vi är hemskt ledsna, men något oväntat hände precis\n\nFörsök igen\nom några minuter',
    submitActionBtn: 'Ok',
    contactActionBtn: 'Fortfarande problem? Kontakta oss',
  },
  explainScreen: {
    homeGallery: 'Hemgalleri',
    explain:
      'Här kan du spara dina favoritbilder på ditt hem, perfekt när du vill visa upp det för familj och vänner',
    confirmButton: 'Ok',
    infoButton: 'Läs mer om det här',
    cancelButton: 'Avbryt',
  },
};
