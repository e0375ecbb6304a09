import type { Page } from '@playwright/test';

/** React's internal object for a rendered component. It has more fields, which aren't needed here. */
type Fiber = {
  flags: number;
  memoizedProps?: Record<string, unknown>;
  alternate: Fiber | null;
  child: Fiber | null;
  sibling: Fiber | null;
};

/** React sets this bit in the `flags` of a fiber when its component has rendered, in production builds, too. */
const PERFORMED_WORK_FLAG = 1;

/** Records which rows of a list React renders, by their `aria-posinset`. Call it before the page opens. */
export async function trackRowRenders(page: Page) {
  await page.addInitScript((performedWorkFlag) => {
    const renderedRows = new Set<unknown>();
    const recorder = {
      visitFibers(firstFiber: Fiber | null, parentRowPosition?: unknown) {
        for (let fiber = firstFiber; fiber; fiber = fiber.sibling) {
          const rowPosition = fiber.memoizedProps?.['aria-posinset'] ?? parentRowPosition;
          if (rowPosition !== undefined && fiber.flags & performedWorkFlag) renderedRows.add(rowPosition);
          // If React has skipped this subtree, its children are the same objects as in the previous commit.
          if (fiber.child !== fiber.alternate?.child) recorder.visitFibers(fiber.child, rowPosition);
        }
      },
    };
    Object.assign(window, {
      renderedRows,
      __REACT_DEVTOOLS_GLOBAL_HOOK__: {
        supportsFiber: true,
        renderers: new Map(),
        inject: () => 1,
        onCommitFiberRoot: (_id: number, root: { current: Fiber }) => recorder.visitFibers(root.current),
        onPostCommitFiberRoot() {},
        onCommitFiberUnmount() {},
      },
    });
  }, PERFORMED_WORK_FLAG);
  const readRenderedRows = (clearAfterwards: boolean) =>
    page.evaluate((clearRows) => {
      const { renderedRows } = window as unknown as { renderedRows: Set<number> };
      const rows = [...renderedRows];
      if (clearRows) renderedRows.clear();
      return rows;
    }, clearAfterwards);
  return {
    /** Returns the rows that have rendered since the last call, and forgets them. */
    takeRenderedRows: () => readRenderedRows(true),
    getRenderedRows: () => readRenderedRows(false),
  };
}
