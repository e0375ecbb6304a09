import { isIos, isWeb } from '@mirvela/core';
import { LayoutAnimation, type View } from 'react-native';
import { Easing, type SharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type {
  AnimationName,
  CycleSelection,
  FlightPath,
  Rect,
  SelectionAnimator,
} from './createCycleSelector';

const EASE_OUT = Easing.out(Easing.cubic);
const PANEL_REVEAL_MS = 280;
const LAYOUT_CHANGE_MS = 320;

/** Progress of each animation, from 0 to 1. `reveal` fades the details panel in. */
export type AnimationProgress = Record<AnimationName | 'reveal', SharedValue<number>>;

/**
 * `content` is inside `panel`. When the panel opens, only `content` slides in. `panel` doesn't move, so its final
 * position can be measured before the animation ends.
 */
type ViewName = 'grid' | 'panel' | 'content' | 'panelRing';

const getWindowRect = (view: View | null | undefined) =>
  (view as unknown as Element | null | undefined)?.getBoundingClientRect?.();

export class CycleGridAnimator implements SelectionAnimator {
  private readonly views: Partial<Record<ViewName, View | null>> = {};
  private readonly cellRings = new Map<string, View>();

  private prefersReducedMotion = false;
  private hasPanel = false;
  private resolveRender?: () => void;
  /** For each running animation, a function that jumps to its end. */
  private readonly skipFunctions = new Map<SharedValue<number>, () => void>();

  constructor(
    private readonly setSelection: (selection: CycleSelection | undefined) => void,
    readonly progressValues: AnimationProgress,
  ) {}

  setView(name: ViewName, view: unknown) {
    this.views[name] = view as View | null;
  }

  setCellRing = (startDate: string, ring: View | null) => {
    if (ring) this.cellRings.set(startDate, ring);
    else this.cellRings.delete(startDate);
  };

  /** Also finishes all running animations at once when the user turns on reduced motion. */
  setReducedMotion(prefersReducedMotion: boolean) {
    this.prefersReducedMotion = prefersReducedMotion;
    if (prefersReducedMotion) for (const skip of [...this.skipFunctions.values()]) skip();
  }

  /** `CycleRibbon` must call this after it has rendered a new selection. It resolves the promise of `render`. */
  notifyRendered() {
    this.resolveRender?.();
  }

  render = (selection: CycleSelection | undefined) =>
    new Promise<void>((resolve) => {
      this.resolveRender = resolve;
      if (this.hasPanel !== Boolean(selection)) this.togglePanel(Boolean(selection));
      this.setSelection(selection);
    });

  private togglePanel(hasPanel: boolean) {
    this.hasPanel = hasPanel;
    if (isIos && !isWeb && !this.prefersReducedMotion) {
      const fade = { type: 'easeInEaseOut', property: 'opacity' } as const;
      LayoutAnimation.configureNext({
        duration: LAYOUT_CHANGE_MS,
        create: fade,
        update: { type: 'easeInEaseOut' },
        delete: fade,
      });
    }
    this.progressValues.reveal.set(0);
    if (hasPanel) this.animateValue(this.progressValues.reveal, 1, PANEL_REVEAL_MS);
  }

  animate = (animationName: AnimationName, to: 0 | 1, duration: number) =>
    this.animateValue(this.progressValues[animationName], to, duration);

  private animateValue(value: SharedValue<number>, to: number, duration: number) {
    return new Promise<void>((resolve) => {
      const finish = () => {
        // A newer animation of the same value may have replaced this one. Don't delete its function.
        if (this.skipFunctions.get(value) === skip) this.skipFunctions.delete(value);
        resolve();
      };
      const skip = () => {
        value.set(to);
        finish();
      };
      if (this.prefersReducedMotion || !duration) return skip();
      this.skipFunctions.set(value, skip);
      value.set(
        withTiming(to, { duration, easing: EASE_OUT }, () => {
          'worklet';
          scheduleOnRN(finish);
        }),
      );
    });
  }

  /** Measures all views at the same moment. If the page scrolled between two measurements, the path would be wrong. */
  getFlightPath = (startDate: string): FlightPath | undefined => {
    const { grid, panel, content, panelRing } = this.views;
    const [gridRect, cellRect, panelRingRect] = [grid, this.cellRings.get(startDate), panelRing].map(
      getWindowRect,
    );
    if (this.prefersReducedMotion || !gridRect || !cellRect || !panelRingRect) return undefined;
    const toGridRect = ({ left, top, width, height }: DOMRect): Rect => ({
      x: left - gridRect.left,
      y: top - gridRect.top,
      width,
      height,
    });
    const to = toGridRect(panelRingRect);
    // The content may still be sliding in. Add the distance that remains, so that the ring flies to its final position.
    const remainingSlide = (getWindowRect(panel)?.top ?? 0) - (getWindowRect(content)?.top ?? 0);
    return { from: toGridRect(cellRect), to: { ...to, y: to.y + remainingSlide } };
  };

  /** Returns the lower edge of the panel, measured from the top of the window. */
  getPanelBottom() {
    return getWindowRect(this.views.panel)?.bottom;
  }
}
