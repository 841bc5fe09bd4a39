/**
 * Three home-creation labels, nested under plainPage so that a spread would add just that one
 * top-level key.
 */
export const plainPage = {
  plainPage: {
    firstHome: 'Ditt hem',
    homeTitle: 'Hemmets namn',
    createHome: 'Skapa hem',
  },
};
