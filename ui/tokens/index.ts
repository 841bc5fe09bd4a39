/** The one door to the tokens. */
export * from './colors';
export * from './dimensions';
export * from './fonts';
export * from './looks';
export * from './rows';
// By name, so that the shared styles are made when one is first used and not with the first colour.
export {
  CommonStyles,
  MicroTagsStyles,
  PionsStyles,
  ShadowStyles,
  shadow,
  TabsStyles,
  TagsStyle,
  WORDS_OVER_PICTURE,
} from './styles';
