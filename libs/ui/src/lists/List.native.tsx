import { FlashList, type FlashListRef } from '@shopify/flash-list';
import type { Ref } from 'react';
import type { ListProps } from './listProps';

/** A long list that draws only what is near the screen. */
export const List = <Item,>({ ref, ...props }: ListProps<Item>) => (
  <FlashList {...props} ref={ref as Ref<FlashListRef<Item>>} />
);
