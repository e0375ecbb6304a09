import { isIos, isWeb } from '@mirvela/core';
import { LayoutAnimation, type View } from 'react-native';
import { Easing, type SharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { FlightPath, Motion, OpenCycle, Rect, SelectionAnimator } from './createCycleSelector';

const EASE_OUT = Easing.out(Easing.cubic);
const REVEAL = 280;
const REFLOW = 320;

/** From 0 to 1: the ring on its way to the panel, its phases as they lift, and the panel as it appears. */
export type Motions = Record<Motion | 'reveal', SharedValue<number>>;

/** The panel's content is a part of its own: it slides into place while the panel stands. */
type Part = 'ribbon' | 'panel' | 'content' | 'panelRing';

const boxOf = (view: View | null | undefined) =>
  (view as unknown as Element | null | undefined)?.getBoundingClientRect?.();

/** The views of a ribbon and what moves between them. */
export class RibbonAnimator implements SelectionAnimator {
  private readonly views: Partial<Record<Part, View | null>> = {};
  private readonly cellRings = new Map<string, View>();

  private isStill = false;
  private hasPanel = false;
  private settle?: () => void;
  private readonly skips = new Map<SharedValue<number>, () => void>();

  constructor(
    private readonly show: (shown: OpenCycle | undefined) => void,
    readonly motions: Motions,
  ) {}

  /** Takes the views as they come and go. */
  setView(part: Part, view: unknown) {
    this.views[part] = view as View | null;
  }

  setCellRing = (start: string, ring: View | null) => {
    if (ring) this.cellRings.set(start, ring);
    else this.cellRings.delete(start);
  };

  /** Without motion all that is under way is done at once. */
  setReducedMotion(isStill: boolean) {
    this.isStill = isStill;
    if (isStill) for (const skip of [...this.skips.values()]) skip();
  }

  /** The ribbon tells when what it was given stands. */
  notifyRendered() {
    this.settle?.();
  }

  render = (shown: OpenCycle | undefined) =>
    new Promise<void>((resolve) => {
      this.settle = resolve;
      if (this.hasPanel !== Boolean(shown)) this.turnPanel(Boolean(shown));
      this.show(shown);
    });

  private turnPanel(hasPanel: boolean) {
    this.hasPanel = hasPanel;
    if (isIos && !isWeb && !this.isStill) {
      const fade = { type: 'easeInEaseOut', property: 'opacity' } as const;
      LayoutAnimation.configureNext({
        duration: REFLOW,
        create: fade,
        update: { type: 'easeInEaseOut' },
        delete: fade,
      });
    }
    this.motions.reveal.set(0);
    if (hasPanel) this.glide(this.motions.reveal, 1, REVEAL);
  }

  animate = (motion: Motion, to: 0 | 1, duration: number) => this.glide(this.motions[motion], to, duration);

  private glide(value: SharedValue<number>, to: number, duration: number) {
    return new Promise<void>((resolve) => {
      const end = () => {
        // An earlier one may end late.
        if (this.skips.get(value) === skip) this.skips.delete(value);
        resolve();
      };
      const skip = () => {
        value.set(to);
        end();
      };
      if (this.isStill || !duration) return skip();
      this.skips.set(value, skip);
      value.set(
        withTiming(to, { duration, easing: EASE_OUT }, () => {
          'worklet';
          scheduleOnRN(end);
        }),
      );
    });
  }

  /** All places are read in one go: the page may be scrolling. */
  getFlightPath = (start: string): FlightPath | undefined => {
    const { ribbon, panel, content, panelRing } = this.views;
    const [origin, cell, ring] = [ribbon, this.cellRings.get(start), panelRing].map(boxOf);
    if (this.isStill || !origin || !cell || !ring) return undefined;
    const placeOf = ({ left, top, width, height }: DOMRect): Rect => ({
      x: left - origin.left,
      y: top - origin.top,
      width,
      height,
    });
    const to = placeOf(ring);
    const slidden = (boxOf(panel)?.top ?? 0) - (boxOf(content)?.top ?? 0);
    return { from: placeOf(cell), to: { ...to, y: to.y + slidden } };
  };

  /** The lower edge of the panel in the window. */
  getPanelBottom() {
    return boxOf(this.views.panel)?.bottom;
  }
}
