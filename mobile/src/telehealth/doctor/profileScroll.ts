import { isWeb } from '@mirvela/core';

/** The parts of a doctor's page. As text they are their ids. */
export const DoctorDetailSection = {
  TAGS: 0,
  ABOUT_DOCTOR: 1,
  GUARANTEES: 2,
  VISIT_TYPES: 3,
  REVIEWS: 4,
  SIMILAR_DOCTORS: 5,
} as const;
type DoctorDetailSection = (typeof DoctorDetailSection)[keyof typeof DoctorDetailSection];

export const sectionId = (section: DoctorDetailSection) => String(section);

/** The tabs among the sections themselves, whose place decides about the others in the header. */
export const TABS = 'tabs';
/** On phones. Browsers may need room for a scroll bar. */
export const TABS_HEIGHT = 48;

/** In browsers the header's tabs lie over the list, on phones above it. */
export const COVERED = isWeb ? 55 : 0;
/** How far the tabs among the sections have gone when the others take over. */
const TURN = isWeb ? -20 : 25;
/** Scrolling to a section takes so long at most. */
const WAY = 1000;

type Place = { top: number; bottom: number };
type State = { isSticky: boolean; active?: string };

/** Follows the list of a doctor's page, and tells only its tabs what has changed. */
export class ProfileScroll {
  private state: State = { isSticky: false };
  private tabs: string[] = [];
  private readonly places = new Map<string, Place>();
  private readonly listeners = new Set<() => void>();
  private offset = 0;
  private arrival?: ReturnType<typeof setTimeout>;

  readonly subscribe = (listener: () => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };
  readonly read = () => this.state;

  /** From the top of the list. */
  readonly place = (id: string, top: number, height: number) => {
    this.places.set(id, { top, bottom: top + height });
    this.handleScroll(this.offset);
  };

  setTabs(tabs: string[]) {
    this.tabs = tabs;
    this.handleScroll(this.offset);
  }

  handleScroll(offset: number) {
    this.offset = offset;
    const { bottom = Number.POSITIVE_INFINITY } = this.places.get(TABS) ?? {};
    const active = this.arrival === undefined ? this.tabAt(offset) : this.state.active;
    this.change({ isSticky: offset > bottom + TURN, active });
  }

  /** Names the tab and returns where to scroll to, if that is known. `arrived` is called when it has had its time. */
  aim(id: string, arrived?: () => void): number | undefined {
    this.change({ ...this.state, active: id });
    const place = this.places.get(id);
    if (!place) {
      arrived?.();
      return undefined;
    }
    clearTimeout(this.arrival);
    this.arrival = setTimeout(() => {
      this.arrival = undefined;
      arrived?.();
    }, WAY);
    return Math.max(0, place.top - COVERED);
  }

  /** The last tab whose section has come up to the tabs. */
  private tabAt(offset: number) {
    // Browsers scroll by parts of a pixel.
    const edge = offset + COVERED + 1;
    const next = this.tabs.findIndex((id) => (this.places.get(id)?.top ?? Number.POSITIVE_INFINITY) > edge);
    return this.tabs[Math.max(0, (next < 0 ? this.tabs.length : next) - 1)];
  }

  private change(state: State) {
    if (state.isSticky === this.state.isSticky && state.active === this.state.active) return;
    this.state = state;
    for (const listener of this.listeners) listener();
  }
}
