import { Semaphore } from './Semaphore';

/** Pieces of work that end when they are told to. */
function workshop(places: number) {
  const limiter = new Semaphore(places);
  const begun: string[] = [];
  const ends = new Map<string, (failure?: Error) => void>();
  const work = (name: string, signal?: AbortSignal) =>
    limiter
      .run(
        () =>
          new Promise<void>((resolve, reject) => {
            begun.push(name);
            ends.set(name, (failure) => (failure ? reject(failure) : resolve()));
          }),
        signal,
      )
      .catch(({ message }: Error) => message);
  return { begun, work, end: (name: string, failure?: Error) => ends.get(name)?.(failure) };
}

const settle = () => new Promise((resolve) => setTimeout(resolve));

test('so many work at a time, the others in their order, and a failure gives its place back', async () => {
  const { begun, work, end } = workshop(3);
  const all = ['a', 'b', 'c', 'd', 'e'].map((name) => work(name));
  await settle();
  expect(begun).toEqual(['a', 'b', 'c']);
  end('b', new Error('lost'));
  await settle();
  expect(begun).toEqual(['a', 'b', 'c', 'd']);
  for (const name of ['a', 'c', 'd']) end(name);
  await settle();
  end('e');
  expect(await Promise.all(all)).toEqual([undefined, 'lost', undefined, undefined, undefined]);
});

test('who gives up while waiting leaves no place taken', async () => {
  const { begun, work, end } = workshop(1);
  const giveUp = new AbortController();
  const first = work('a');
  const second = work('b', giveUp.signal);
  const third = work('c');
  await settle();
  giveUp.abort();
  expect(await second).toBe('Transfer aborted');
  end('a');
  await first;
  await settle();
  expect(begun).toEqual(['a', 'c']);
  end('c');
  await third;
  expect(await work('d', giveUp.signal)).toBe('Transfer aborted');
  const last = work('e');
  await settle();
  end('e');
  await last;
  expect(begun).toEqual(['a', 'c', 'e']);
});
