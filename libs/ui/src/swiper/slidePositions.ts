/** The part of a slide that it must be dragged to give way. */
const FAR = 0.2;
/** A finger that leaves faster than this turns the slide however far it came, in points a second. */
const FLICK = 500;

export type SlideSequence = {
  count: number;
  /** After the last slide comes the first. */
  loops: boolean;
};

/** How many slides lie between one and the place in sight: the next ones wait at the left, from 1 on. */
export function getSlideOffset(slide: number, position: number, { count, loops }: SlideSequence): number {
  'worklet';
  const distance = slide - position;
  return loops ? distance - count * Math.round(distance / count) : distance;
}

/** The slide at a stop. Those of a round count on beyond the last one. */
export function getSlideIndex(stop: number, count: number): number {
  'worklet';
  return ((stop % count) + count) % count;
}

/** How far a finger moves the slides: to a neighbour at most, and hardly where there is none. */
export function rubberBand(travel: number, stop: number, { count, loops }: SlideSequence): number {
  'worklet';
  const leads = loops || (travel > 0 ? stop < count - 1 : stop > 0);
  return leads ? Math.min(Math.max(travel, -1), 1) : travel / 4;
}

/** Where the slides go when the finger leaves them. Both are counted towards the next slide, to the right. */
export function getSnapPosition(
  stop: number,
  travel: number,
  velocity: number,
  { count, loops }: SlideSequence,
): number {
  'worklet';
  const isFlick = Math.abs(velocity) >= FLICK;
  const turns = isFlick ? velocity * travel > 0 : Math.abs(travel) >= FAR;
  const next = turns ? stop + Math.sign(travel) : stop;
  return loops ? next : Math.min(Math.max(next, 0), count - 1);
}
