import { Semaphore } from './Semaphore';

/** Creates tasks that run until the test calls `finishTask` with their name. */
function createTaskRunner(maxConcurrentTasks: number) {
  const semaphore = new Semaphore(maxConcurrentTasks);
  const startedTasks: string[] = [];
  const finishCallbacks = new Map<string, (error?: Error) => void>();
  const runTask = (name: string, signal?: AbortSignal) =>
    semaphore
      .run(
        () =>
          new Promise<void>((resolve, reject) => {
            startedTasks.push(name);
            finishCallbacks.set(name, (error) => (error ? reject(error) : resolve()));
          }),
        signal,
      )
      .catch(({ message }: Error) => message);
  return {
    startedTasks,
    runTask,
    finishTask: (name: string, error?: Error) => finishCallbacks.get(name)?.(error),
  };
}

const flushPromises = () => new Promise((resolve) => setTimeout(resolve));

test('limits how many tasks run at once, keeps their order, and continues after a failed task', async () => {
  const { startedTasks, runTask, finishTask } = createTaskRunner(3);
  const results = ['a', 'b', 'c', 'd', 'e'].map((name) => runTask(name));
  await flushPromises();
  expect(startedTasks).toEqual(['a', 'b', 'c']);
  finishTask('b', new Error('lost'));
  await flushPromises();
  expect(startedTasks).toEqual(['a', 'b', 'c', 'd']);
  for (const name of ['a', 'c', 'd']) finishTask(name);
  await flushPromises();
  finishTask('e');
  expect(await Promise.all(results)).toEqual([undefined, 'lost', undefined, undefined, undefined]);
});

test('aborting a waiting task removes it from the queue, and later tasks still run', async () => {
  const { startedTasks, runTask, finishTask } = createTaskRunner(1);
  const abortController = new AbortController();
  const first = runTask('a');
  const second = runTask('b', abortController.signal);
  const third = runTask('c');
  await flushPromises();
  abortController.abort();
  expect(await second).toBe('Transfer aborted');
  finishTask('a');
  await first;
  await flushPromises();
  expect(startedTasks).toEqual(['a', 'c']);
  finishTask('c');
  await third;
  expect(await runTask('d', abortController.signal)).toBe('Transfer aborted');
  const last = runTask('e');
  await flushPromises();
  finishTask('e');
  await last;
  expect(startedTasks).toEqual(['a', 'c', 'e']);
});
