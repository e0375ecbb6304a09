import type { ProductCardData } from './model';
import type { ReportBasketAction } from './useBasketActions';

/** The props of `ProductCardHorizontal` and `ProductCardVertical`. */
export type CardLayoutProps = Omit<ProductCardData, 'link'> & {
  onPress: () => void;
  onAction?: ReportBasketAction;
};
