/** The one door to the tokens. */
export * from './colors';
export * from './dimensions';
export * from './fonts';
export * from './rows';
export * from './styles';
