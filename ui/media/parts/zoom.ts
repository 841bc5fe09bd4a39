export type Point = { x: number; y: number };
type Size = { width: number; height: number };

/** The content is scaled about its centre, which lies so far from the centre of the container. */
export type Transform = { scale: number; translateX: number; translateY: number };
type Zoom = Transform & { containerSize: Size; childSize: Size };

export const MAX_SCALE = 5;
/** Steps in and out leave a rest of rounding, and whoever is told must see exactly 1 again. */
const NEARLY_ONE = 1.01;

/** Where a point of the container lies in the content at its own size. */
export const toContent = ({ scale, translateX, translateY, containerSize, childSize }: Zoom, at: Point) => ({
  x: (at.x - containerSize.width / 2 - translateX) / scale + childSize.width / 2,
  y: (at.y - containerSize.height / 2 - translateY) / scale + childSize.height / 2,
});

/** The transform that leaves what lies at a point of the container where it is; by default, what lies in the middle. */
export function zoomAbout(zoom: Zoom, wanted: number, at?: Point): Transform {
  const scale = wanted < NEARLY_ONE ? 1 : Math.min(MAX_SCALE, wanted);
  const x = at ? at.x - zoom.containerSize.width / 2 : 0;
  const y = at ? at.y - zoom.containerSize.height / 2 : 0;
  return {
    scale,
    translateX: x - ((x - zoom.translateX) * scale) / zoom.scale,
    translateY: y - ((y - zoom.translateY) * scale) / zoom.scale,
  };
}
