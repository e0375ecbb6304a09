type Point = { x: number; y: number };
type Size = { width: number; height: number };

/** `x` and `y` are the distance between the centre of the image and the centre of the view, in pixels. */
export type ZoomTransform = Point & { scale: number };

export const UNZOOMED: ZoomTransform = { scale: 1, x: 0, y: 0 };

const clamp = (value: number, min: number, max: number) => {
  'worklet';
  return Math.min(max, Math.max(min, value));
};

/** Zooms by `zoomFactor`. The part of the image at `focalPoint` stays under the fingers. */
export function zoomAt(
  transform: ZoomTransform,
  zoomFactor: number,
  focalPoint: Point,
  maxScale: number,
): ZoomTransform {
  'worklet';
  const scale = clamp(transform.scale * zoomFactor, 1, maxScale);
  const scaleChange = scale / transform.scale;
  return {
    scale,
    x: focalPoint.x - (focalPoint.x - transform.x) * scaleChange,
    y: focalPoint.y - (focalPoint.y - transform.y) * scaleChange,
  };
}

/** Limits how far the image can be moved, so that no empty space appears between its edge and the view. */
export function clampToEdges({ scale, x, y }: ZoomTransform, imageSize: Size, viewSize: Size): ZoomTransform {
  'worklet';
  const maxX = Math.max(0, (imageSize.width * scale - viewSize.width) / 2);
  const maxY = Math.max(0, (imageSize.height * scale - viewSize.height) / 2);
  return { scale, x: clamp(x, -maxX, maxX), y: clamp(y, -maxY, maxY) };
}
