import { isIos, isWeb } from '@mirvela/core';
import { LayoutAnimation, type View } from 'react-native';
import { Easing, type SharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type {
  AnimationName,
  CycleSelection,
  Rect,
  RingMovement,
  SelectionAnimator,
} from './createCycleSelector';

const EASE_OUT = Easing.out(Easing.cubic);
const SHOW_PANEL_MS = 280;
const LAYOUT_CHANGE_MS = 320;

/** Progress of each animation, from 0 to 1. `showPanel` fades the details panel in. */
export type AnimationProgress = Record<AnimationName | 'showPanel', SharedValue<number>>;

/**
 * `panelContent` is inside `panel`. When the panel opens, only `panelContent` slides in. `panel` doesn't move, so its
 * final position can be measured before the animation ends.
 */
type ViewName = 'grid' | 'panel' | 'panelContent' | 'panelRing';

const getRectInWindow = (view: View | null | undefined) =>
  (view as unknown as Element | null | undefined)?.getBoundingClientRect?.();

export class CycleGridAnimator implements SelectionAnimator {
  private readonly views: Partial<Record<ViewName, View | null>> = {};
  private readonly cellRings = new Map<string, View>();

  private prefersReducedMotion = false;
  private isPanelOpen = false;
  private resolveRenderPromise?: () => void;
  /** For each running animation, a function that jumps to its end. */
  private readonly finishAnimationFunctions = new Map<SharedValue<number>, () => void>();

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
    if (prefersReducedMotion)
      for (const skipToEnd of [...this.finishAnimationFunctions.values()]) skipToEnd();
  }

  /** `CycleRibbon` must call this after it has rendered a new selection. It resolves the promise of `render`. */
  continueAfterRender() {
    this.resolveRenderPromise?.();
  }

  render = (selection: CycleSelection | undefined) =>
    new Promise<void>((resolve) => {
      this.resolveRenderPromise = resolve;
      if (this.isPanelOpen !== Boolean(selection)) this.setPanelOpen(Boolean(selection));
      this.setSelection(selection);
    });

  private setPanelOpen(isPanelOpen: boolean) {
    this.isPanelOpen = isPanelOpen;
    if (isIos && !isWeb && !this.prefersReducedMotion) {
      const fade = { type: 'easeInEaseOut', property: 'opacity' } as const;
      LayoutAnimation.configureNext({
        duration: LAYOUT_CHANGE_MS,
        create: fade,
        update: { type: 'easeInEaseOut' },
        delete: fade,
      });
    }
    this.progressValues.showPanel.set(0);
    if (isPanelOpen) this.animateValue(this.progressValues.showPanel, 1, SHOW_PANEL_MS);
  }

  animate = (animationName: AnimationName, targetValue: 0 | 1, duration: number) =>
    this.animateValue(this.progressValues[animationName], targetValue, duration);

  private animateValue(value: SharedValue<number>, targetValue: number, duration: number) {
    return new Promise<void>((resolve) => {
      const finish = () => {
        // Delete only this animation's function. A newer animation of the same value may have stored its own.
        if (this.finishAnimationFunctions.get(value) === skipToEnd)
          this.finishAnimationFunctions.delete(value);
        resolve();
      };
      const skipToEnd = () => {
        value.set(targetValue);
        finish();
      };
      if (this.prefersReducedMotion || !duration) return skipToEnd();
      this.finishAnimationFunctions.set(value, skipToEnd);
      value.set(
        withTiming(targetValue, { duration, easing: EASE_OUT }, () => {
          'worklet';
          scheduleOnRN(finish);
        }),
      );
    });
  }

  /** Measures all views at the same moment. If the page scrolled between two measurements, the path would be wrong. */
  measureRingMovement = (startDate: string): RingMovement | undefined => {
    const { grid, panel, panelContent, panelRing } = this.views;
    const [gridRect, cellRect, panelRingRect] = [grid, this.cellRings.get(startDate), panelRing].map(
      getRectInWindow,
    );
    if (this.prefersReducedMotion || !gridRect || !cellRect || !panelRingRect) return undefined;
    const toGridRect = ({ left, top, width, height }: DOMRect): Rect => ({
      x: left - gridRect.left,
      y: top - gridRect.top,
      width,
      height,
    });
    const to = toGridRect(panelRingRect);
    // The content may still be sliding in. Add the distance that remains, so that the ring moves to its final position.
    const remainingSlideDistance =
      (getRectInWindow(panel)?.top ?? 0) - (getRectInWindow(panelContent)?.top ?? 0);
    return { from: toGridRect(cellRect), to: { ...to, y: to.y + remainingSlideDistance } };
  };

  /** Returns the lower edge of the panel, measured from the top of the window. */
  getPanelBottom() {
    return getRectInWindow(this.views.panel)?.bottom;
  }
}
