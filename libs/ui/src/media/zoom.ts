type Point = { x: number; y: number };
type Size = { width: number; height: number };

/** How large a picture is drawn, and how far its middle lies from the middle of the view. */
export type ZoomTransform = Point & { scale: number };

export const UNZOOMED: ZoomTransform = { scale: 1, x: 0, y: 0 };

const clamp = (value: number, low: number, high: number) => {
  'worklet';
  return Math.min(high, Math.max(low, value));
};

/** Keeps the point under the fingers where it is. */
export function zoomAt(place: ZoomTransform, factor: number, focus: Point, maxScale: number): ZoomTransform {
  'worklet';
  const scale = clamp(place.scale * factor, 1, maxScale);
  const growth = scale / place.scale;
  return {
    scale,
    x: focus.x - (focus.x - place.x) * growth,
    y: focus.y - (focus.y - place.y) * growth,
  };
}

/** No further than to the picture's edges. */
export function clampToEdges({ scale, x, y }: ZoomTransform, picture: Size, view: Size): ZoomTransform {
  'worklet';
  const across = Math.max(0, (picture.width * scale - view.width) / 2);
  const along = Math.max(0, (picture.height * scale - view.height) / 2);
  return { scale, x: clamp(x, -across, across), y: clamp(y, -along, along) };
}
