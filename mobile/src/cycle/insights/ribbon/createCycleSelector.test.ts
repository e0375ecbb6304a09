/*
 * Checks the order in which the selector renders and animates, with a fake animator in place of
 * real views. Each press goes through `selectCycle`; `finishAnimations` then ends the queued
 * animations one by one and returns the steps recorded since its last call, so each expectation
 * covers only the new steps.
 */
import { createCycleSelector, type RingMovement, type SelectionAnimator } from './createCycleSelector';

const RING_MOVEMENT: RingMovement = {
  from: { x: 0, y: 0, width: 82, height: 82 },
  to: { x: 9, y: 9, width: 148, height: 148 },
};

/** Records each step. Animations don't end until the test calls `finishAnimations`. */
function createTestSelection(canMoveRing = true) {
  const steps: string[] = [];
  const runningAnimations: (() => void)[] = [];
  const animator: SelectionAnimator = {
    async render(selection) {
      steps.push(selection ? `${selection.startDate} ${selection.ringLocation}` : 'none');
    },
    animate(animationName, to, duration) {
      // A duration of 0 leaves no step, which is why `moveRing` is missing from the expected lists
      // when the ring can't move.
      if (!duration) return Promise.resolve();
      steps.push(`${animationName} ${to}`);
      return new Promise((resolve) => runningAnimations.push(resolve));
    },
    measureRingMovement: () => (canMoveRing ? RING_MOVEMENT : undefined),
  };
  const finishAnimations = async () => {
    // The timer lets the waiting promise callbacks run first, so the selector can reach its next
    // animation before the loop looks at the queue.
    await new Promise((resolve) => setTimeout(resolve));
    while (runningAnimations.length) {
      runningAnimations.shift()?.();
      await new Promise((resolve) => setTimeout(resolve));
    }
    return steps.splice(0);
  };
  return { selectCycle: createCycleSelector(animator), finishAnimations };
}

const getOpeningSteps = (startDate: string) => [
  `${startDate} cell`,
  `${startDate} moving`,
  'moveRing 1',
  `${startDate} panel`,
  'separatePhases 1',
];
const getClosingSteps = (startDate: string) => [
  'separatePhases 0',
  `${startDate} moving`,
  'moveRing 0',
  'none',
];

test('after several presses, the last pressed cycle opens as soon as the previous one is closed', async () => {
  const { selectCycle, finishAnimations } = createTestSelection();
  // A is selected at once, within the first call, so its second press returns false and leaves B
  // pending. C then replaces B, which never opens.
  expect([selectCycle('A'), selectCycle('B'), selectCycle('A'), selectCycle('C')]).toEqual([
    true,
    true,
    false,
    true,
  ]);
  expect(await finishAnimations()).toEqual([
    ...getOpeningSteps('A'),
    ...getClosingSteps('A'),
    ...getOpeningSteps('C'),
  ]);

  expect(selectCycle('C')).toBe(false);
  expect(await finishAnimations()).toEqual([]);

  // B is pressed while C is closing, so A never opens.
  selectCycle('A');
  selectCycle('B');
  expect(await finishAnimations()).toEqual([...getClosingSteps('C'), ...getOpeningSteps('B')]);
});

test('if the ring does not move, each press still opens its cycle', async () => {
  const { selectCycle, finishAnimations } = createTestSelection(false);
  selectCycle('A');
  expect(await finishAnimations()).toEqual(['A cell', 'A panel', 'separatePhases 1']);
  selectCycle('B');
  expect(await finishAnimations()).toEqual([
    'separatePhases 0',
    'none',
    'B cell',
    'B panel',
    'separatePhases 1',
  ]);
});
