/**
 * Three labels about a home, one level down, so `Paths` yields plainPage.createHome rather than
 * createHome.
 */
export const plainPage = {
  plainPage: {
    firstHome: 'Your home',
    homeTitle: 'Name of the home',
    createHome: 'Create home',
  },
};
