/** The one door to the tokens. */
export * from './dimensions';
