import { withLock } from './withLock';

test('a task starts after the previous one has finished, also if that one has failed', async () => {
  const log: string[] = [];
  const runTask = (name: string, error?: Error) =>
    withLock('session', async () => {
      log.push(`${name} starts`);
      await Promise.resolve();
      log.push(`${name} ends`);
      if (error) throw error;
    });
  const tasks = [runTask('first', new Error('offline')), runTask('second')];
  await expect(tasks[0]).rejects.toThrow('offline');
  await tasks[1];
  expect(log).toEqual(['first starts', 'first ends', 'second starts', 'second ends']);
});
