import type { Page } from '@playwright/test';

type Fiber = {
  flags: number;
  memoizedProps?: Record<string, unknown>;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
};

/** Set on a component that has rendered, in every build. */
const PERFORMED_WORK = 1;

/** Notes from now on which rows of a list React renders, by their place. To be called before a page opens. */
export async function trackRowRenders(page: Page) {
  await page.addInitScript((performedWork) => {
    const rows = new Set<unknown>();
    const visit = {
      fibers(first: Fiber | null, row?: unknown) {
        for (let fiber = first; fiber; fiber = fiber.sibling) {
          const place = fiber.memoizedProps?.['aria-posinset'] ?? row;
          if (place !== undefined && fiber.flags & performedWork) rows.add(place);
          // What it shares with the last commit was passed over.
          if (fiber.child !== fiber.alternate?.child) visit.fibers(fiber.child, place);
        }
      },
    };
    Object.assign(window, {
      drawnRows: rows,
      __REACT_DEVTOOLS_GLOBAL_HOOK__: {
        supportsFiber: true,
        renderers: new Map(),
        inject: () => 1,
        onCommitFiberRoot: (_id: number, root: { current: Fiber }) => visit.fibers(root.current),
        onPostCommitFiberRoot() {},
        onCommitFiberUnmount() {},
      },
    });
  }, PERFORMED_WORK);
  const read = (clear: boolean) =>
    page.evaluate((isOver) => {
      const { drawnRows } = window as unknown as { drawnRows: Set<number> };
      const rows = [...drawnRows];
      if (isOver) drawnRows.clear();
      return rows;
    }, clear);
  return { flush: () => read(true), rows: () => read(false) };
}
