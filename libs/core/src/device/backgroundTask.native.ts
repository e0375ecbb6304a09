import BackgroundFetch, { type BackgroundFetchConfig } from 'react-native-background-fetch';

type Task = (event: { taskId: string; timeout: boolean }) => Promise<void>;

/** Work that the system begins now and then while the app is not in front. */
export const backgroundTask = {
  /** For as long as the app lives behind others. */
  configure(config: BackgroundFetchConfig, task: Task) {
    const run = (taskId: string) => {
      console.info('[BackgroundFetch] event received: ', taskId);
      return task({ taskId, timeout: false });
    };
    BackgroundFetch.configure(config, run, backgroundTask.finish).catch((failure) =>
      console.error('[BackgroundFetch] failed to configure: ', failure),
    );
  },
  /** For when it has been closed. */
  registerHeadlessTask(task: Task) {
    BackgroundFetch.registerHeadlessTask(async (event) => {
      // The time of a run is over: another one must not begin.
      if (event.timeout) backgroundTask.finish(event.taskId);
      else await task(event);
    });
  },
  /** Every run ends so. The system gives less and less time to an app that doesn't tell. */
  finish: (taskId: string) => BackgroundFetch.finish(taskId),
};
