export type MessageBlockProps = {
  /** The key of the screen whose message it shows. */
  screen: string;
  /** Kept free under the big bulb, so that the host's content starts below it. */
  contentPadding?: number;
  /** What the block keeps of its height when it is collapsed. */
  collapsedHeight?: number;
};
