/** A press on the heart: what she wanted by it, and the how-manieth it was. */
export type Wish = { number: number; saved: boolean };

/** What the shop has last said, and the presses that it hasn't answered yet. */
export type Wishes = { told: boolean; saved: boolean; last: number; open: Wish[] };

export const startWishes = (told: boolean): Wishes => ({ told, saved: told, last: 0, open: [] });

/** Her newest wish shows until it is answered. */
export const isSaved = ({ saved, open }: Wishes) => open.at(-1)?.saved ?? saved;

/** The product has been refetched, and says something else. */
export const read = (wishes: Wishes, told: boolean): Wishes => ({ ...wishes, told, saved: told });

export const wish = (wishes: Wishes, made: Wish): Wishes => ({ ...wishes, open: [...wishes.open, made] });

/** A wish that fails takes back only itself. Responses may come in any order: the newest wish decides. */
export function answered(wishes: Wishes, { number, saved }: Wish, isDone: boolean): Wishes {
  const open = wishes.open.filter((other) => other.number !== number);
  return isDone && number > wishes.last ? { ...wishes, saved, last: number, open } : { ...wishes, open };
}
