/**
 * Pictures that confirm for a moment what just happened. They are drawn far above the data that asks for them, so
 * whoever draws them says here how, at start. Until then nothing shows.
 */
type ShowOverlay = (name: string) => void;

let show: ShowOverlay | undefined;

export const setOverlays = (showNow: ShowOverlay) => {
  show = showNow;
};

/** Shows one by its name, such as "cardMoved", in place of any that is on the screen. */
export const showOverlay = (name: string) => show?.(name);
