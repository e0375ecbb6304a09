/** An option: told apart by `value`, shown by `label`. */
export type ChoiceItem = { label: string; value: unknown };

export const hasItem = (items: ChoiceItem[], { value }: ChoiceItem) =>
  items.some((item) => item.value === value);

/** The items without this one, or with it at the end; each value once. */
export function toggleItem<Item extends ChoiceItem>(items: Item[], item: Item): Item[] {
  const chosen = items.filter(
    ({ value }, index) => items.findIndex((other) => other.value === value) === index,
  );
  return hasItem(chosen, item) ? chosen.filter(({ value }) => value !== item.value) : [...chosen, item];
}
