import { Semaphore } from './Semaphore';

/** Pieces of work that end when they are told to. */
function createTaskRunner(maxConcurrent: number) {
  const semaphore = new Semaphore(maxConcurrent);
  const startedTasks: string[] = [];
  const finishTask = new Map<string, (failure?: Error) => void>();
  const runTask = (name: string, signal?: AbortSignal) =>
    semaphore
      .run(
        () =>
          new Promise<void>((resolve, reject) => {
            startedTasks.push(name);
            finishTask.set(name, (error) => (error ? reject(error) : resolve()));
          }),
        signal,
      )
      .catch(({ message }: Error) => message);
  return { startedTasks, runTask, end: (name: string, failure?: Error) => finishTask.get(name)?.(failure) };
}

const flushPromises = () => new Promise((resolve) => setTimeout(resolve));

test('so many work at a time, the others in their order, and a failure gives its place back', async () => {
  const { startedTasks, runTask, end } = createTaskRunner(3);
  const results = ['a', 'b', 'c', 'd', 'e'].map((name) => runTask(name));
  await flushPromises();
  expect(startedTasks).toEqual(['a', 'b', 'c']);
  end('b', new Error('lost'));
  await flushPromises();
  expect(startedTasks).toEqual(['a', 'b', 'c', 'd']);
  for (const name of ['a', 'c', 'd']) end(name);
  await flushPromises();
  end('e');
  expect(await Promise.all(results)).toEqual([undefined, 'lost', undefined, undefined, undefined]);
});

test('who gives up while waiting leaves no place taken', async () => {
  const { startedTasks, runTask, end } = createTaskRunner(1);
  const abortController = new AbortController();
  const first = runTask('a');
  const second = runTask('b', abortController.signal);
  const third = runTask('c');
  await flushPromises();
  abortController.abort();
  expect(await second).toBe('Transfer aborted');
  end('a');
  await first;
  await flushPromises();
  expect(startedTasks).toEqual(['a', 'c']);
  end('c');
  await third;
  expect(await runTask('d', abortController.signal)).toBe('Transfer aborted');
  const last = runTask('e');
  await flushPromises();
  end('e');
  await last;
  expect(startedTasks).toEqual(['a', 'c', 'e']);
});
