import { FULL_DISTANCE, REPLY_DISTANCE, START_DISTANCE } from './swipeProps';

/** A trackpad doesn't say when the fingers leave it: a swipe ends after this pause, in milliseconds. */
const WHEEL_PAUSE = 120;
const CLICK_FOLLOWS = 350;
const SCROLL = 10;

type Handlers = {
  /** How far to the right the bubble stands now, and whether it glides there. */
  onMove: (distance: number, glides: boolean) => void;
  onReply: () => void;
};

const clamp = (distance: number) => Math.min(FULL_DISTANCE, Math.max(0, distance));

/** Listens to mouse and trackpad on a bubble. Returns the function that stops it. */
export function listenForSwipe(place: HTMLElement, { onMove, onReply }: Handlers) {
  let distance = 0;
  let start: { x: number; y: number } | undefined;
  let isDragged = false;
  let isWheeled = false;
  let isAnswered = false;
  let resting: ReturnType<typeof setTimeout> | undefined;
  let clickEnds = 0;

  const move = (to: number) => {
    distance = clamp(to);
    onMove(distance, false);
  };
  const settle = () => {
    distance = 0;
    isWheeled = isAnswered = false;
    onMove(0, true);
  };
  const answer = () => {
    if (isAnswered || distance < REPLY_DISTANCE) return;
    isAnswered = true;
    onReply();
  };

  function wheel(event: WheelEvent) {
    const sideways = Math.abs(event.deltaX);
    if (!isWheeled && (sideways < START_DISTANCE || sideways <= 1.4 * Math.abs(event.deltaY))) return;
    isWheeled = true;
    event.preventDefault();
    move(distance - event.deltaX);
    answer();
    clearTimeout(resting);
    resting = setTimeout(settle, WHEEL_PAUSE);
  }

  function down({ pointerType, button, clientX, clientY, target }: PointerEvent) {
    // The slider of a voice is drawn for itself.
    if (pointerType !== 'mouse' || button !== 0 || (target as Element).matches('input')) return;
    start = { x: clientX, y: clientY };
    isDragged = isAnswered = false;
  }

  function drag(event: PointerEvent) {
    if (!start) return;
    const x = event.clientX - start.x;
    const y = Math.abs(event.clientY - start.y);
    if (!isDragged) {
      if (y > SCROLL && y > Math.abs(x)) start = undefined;
      if (!start || Math.abs(x) < START_DISTANCE || Math.abs(x) <= y) return;
      isDragged = true;
      place.setPointerCapture(event.pointerId);
    }
    event.preventDefault();
    // To the left she marks words.
    if (x > 0) getSelection()?.removeAllRanges();
    move(x);
  }

  function up() {
    if (start && isDragged) {
      answer();
      clickEnds = performance.now() + CLICK_FOLLOWS;
      settle();
    }
    start = undefined;
    isDragged = false;
  }

  function click(event: MouseEvent) {
    if (performance.now() < clickEnds) {
      event.preventDefault();
      event.stopPropagation();
    }
    clickEnds = 0;
  }

  // The browser would carry marked words and links away.
  const keep = (event: DragEvent) => event.preventDefault();

  const gone = new AbortController();
  const { signal } = gone;
  place.addEventListener('wheel', wheel, { signal, passive: false });
  place.addEventListener('pointerdown', down, { signal });
  place.addEventListener('pointermove', drag, { signal });
  place.addEventListener('pointerup', up, { signal });
  place.addEventListener('dragstart', keep, { signal });
  place.addEventListener('pointercancel', up, { signal });
  place.addEventListener('click', click, { signal, capture: true });
  return () => {
    gone.abort();
    clearTimeout(resting);
    onMove(0, false);
  };
}
