import type { ProductCardData } from './model';
import type { ReportBasketAction } from './useBasketActions';

/** What both forms of the card take. */
export type CardLayoutProps = Omit<ProductCardData, 'link'> & {
  /** Opens what the card stands for. */
  onPress: () => void;
  onAction?: ReportBasketAction;
};
