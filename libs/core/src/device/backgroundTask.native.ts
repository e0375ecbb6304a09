import BackgroundFetch, { type BackgroundFetchConfig } from 'react-native-background-fetch';

type Task = (event: { taskId: string; timeout: boolean }) => Promise<void>;

/** Runs a task from time to time while the app is in the background. The system decides when. */
export const backgroundTask = {
  /** Runs the task while the app is in the background but not closed. */
  registerTask(config: BackgroundFetchConfig, task: Task) {
    const runTask = (taskId: string) => {
      console.info('[BackgroundFetch] event received: ', taskId);
      return task({ taskId, timeout: false });
    };
    BackgroundFetch.configure(config, runTask, backgroundTask.finish).catch((error) =>
      console.error('[BackgroundFetch] failed to configure: ', error),
    );
  },
  /** Runs the task after the app has been closed. */
  registerHeadlessTask(task: Task) {
    BackgroundFetch.registerHeadlessTask(async (event) => {
      // `timeout` means that the run has used up its time, so don't start the task again.
      if (event.timeout) backgroundTask.finish(event.taskId);
      else await task(event);
    });
  },
  /**
   * Must be called at the end of every run. Otherwise the system gives the app less and less time in the background.
   */
  finish: (taskId: string) => BackgroundFetch.finish(taskId),
};
