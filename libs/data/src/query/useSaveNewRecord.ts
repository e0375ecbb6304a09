import { useRef } from 'react';

/**
 * Returns a function that saves a new record. It passes what earlier attempts have sent to `save`, so that a retry can
 * find a record that was created although its request failed.
 *
 * Forms pass their own `earlierSaveAttempts`. Without them, a call is a retry if the last one failed. After a success,
 * or while another call is running, it creates another record.
 */
export function useSaveNewRecord<SaveAttempts extends object>() {
  const failedSaveAttempts = useRef<SaveAttempts>(undefined);
  return async <Result>(
    earlierSaveAttempts: SaveAttempts | undefined,
    save: (saveAttempts: SaveAttempts) => Promise<Result>,
  ) => {
    const saveAttempts = earlierSaveAttempts ?? failedSaveAttempts.current ?? ({} as SaveAttempts);
    failedSaveAttempts.current = undefined;
    try {
      return await save(saveAttempts);
    } catch (error) {
      failedSaveAttempts.current = saveAttempts;
      throw error;
    }
  };
}
