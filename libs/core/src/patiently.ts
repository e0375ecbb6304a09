import { network } from './device/network';

const PAUSES = [500, 1000, 2000, 4000, 8000];

const backOnline = () =>
  new Promise<void>((resolve) => {
    const unsubscribe = network.subscribe((online) => {
      if (!online) return;
      unsubscribe();
      resolve();
    });
  });

/** A weak connection loses pieces of the app. Only one that stays away is missing. */
export async function patiently<Piece>(load: () => Promise<Piece>): Promise<Piece> {
  for (const pause of PAUSES)
    try {
      return await load();
    } catch {
      if (await network.isOnline()) await new Promise((resolve) => setTimeout(resolve, pause));
      else await backOnline();
    }
  return load();
}
