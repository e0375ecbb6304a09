/** An option of a selection. `value` identifies it, `label` is shown. */
export type ChoiceItem = { label: string; value: unknown };

export const hasItem = (items: ChoiceItem[], { value }: ChoiceItem) =>
  items.some((item) => item.value === value);

/** Removes the item if it is selected, otherwise appends it. Also removes duplicates from the selection. */
export function toggleItem<Item extends ChoiceItem>(selectedItems: Item[], item: Item): Item[] {
  const uniqueItems = selectedItems.filter(
    ({ value }, index) => selectedItems.findIndex((selectedItem) => selectedItem.value === value) === index,
  );
  return hasItem(uniqueItems, item)
    ? uniqueItems.filter(({ value }) => value !== item.value)
    : [...uniqueItems, item];
}
