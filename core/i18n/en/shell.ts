/**
 * Holds the English words of the app's frame: tabs, headers, shared buttons and the waiting
 * screen. The nesting spells the key, so `tabbar.home` gives "Folders": a key names a place in the
 * app, and the wording can change without touching callers. Renaming an entry changes `TextKey`
 * and the shape asked of other languages. Names in double braces are filled in by name, so current
 * 2 and amount 5 read "Page 2 of 5".
 */
export const shell = {
  tabbar: {
    home: 'Folders',
    feed: 'Feed',
    add: 'Add',
    activity: 'Activities',
    timeline: 'Timeline',
    search: 'Search & Filter',
    tasks: 'Tasks',
    vorlaStart: 'Start',
    information: 'Files',
  },
  // What a screen reader says of controls that show no text.
  controls: {
    close: 'Close',
    dismiss: 'Dismiss',
    day: 'Day',
    loading: 'Loading',
    decimalSeparator: 'Decimal point',
    erase: 'Erase',
    showPassword: 'Show password',
    hidePassword: 'Hide password',
    previousPage: 'Previous page',
    nextPage: 'Next page',
    page: 'Page {{current}} of {{amount}}',
    menu: 'Menu',
    settings: 'Settings',
    title: 'Title',
  },
  header: {
    back: 'Back',
    done: 'Done',
    cancel: 'Cancel',
    delete: 'Delete',
    placeInFolder: 'Place in folder',
    clear: 'Clear',
  },
  common: {
    continue: 'Continue',
    next: 'Next',
    skipThis: 'Skip this',
    noName: 'Alright',
    cancel: 'Cancel',
    confirm: 'Confirm',
    menu: {
      favorite: {
        add: {
          title: 'Favorite',
          description: 'Add as favorite on start screen',
        },
        remove: {
          title: 'Unmark favorite',
          description: 'Remove as favorite on start screen',
        },
      },
    },
  },
  startScreen: {
    title: 'Welcome back!',
    placeholder: 'Please hold on while we are\nfetching information',
  },
  feed: {
    title: 'Articles',
  },
};
