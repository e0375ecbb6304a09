import type { ProductCardData } from './model';
import type { BasketAction } from './useBasketActions';

/** The props of `ProductCardHorizontal` and `ProductCardVertical`. */
export type CardLayoutProps = Omit<ProductCardData, 'link'> & {
  /** The URL of what `onPress` opens. */
  href?: string;
  onPress: () => void;
  /** Called after the user has changed the basket with this card. Use it for analytics. */
  onAction?: (action: BasketAction) => void;
};
