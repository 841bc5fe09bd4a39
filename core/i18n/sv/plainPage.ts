export const plainPage = {
  plainPage: {
    offline: 'Hemservern går inte att nå. Du ser det som finns sparat på den här enheten.',
    failed: 'Det här gick inte att hämta.',
    retry: 'Försök igen',
    noSharing: 'Det går inte att dela saker till appen. Ingenting sparades.',
  },
};
