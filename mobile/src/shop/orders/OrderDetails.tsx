/*
 * Loads one order by the code in the route and shows its sections, its products and a survey for
 * rating them. `OrderDetails` reads the code, `OrderPage` handles loading and failure, and
 * `OrderContent` is rendered only once there is an order. Completing a survey calls `onRated`,
 * which fetches the order again, so the page then shows the current data.
 */
import type { SurveySubject } from '@mirvela/data/src/survey/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { useParams } from '@mirvela/navigation';
import { type OrderDetailsFragment, type OrderLineFragment, OrderStatus } from '@mirvela/shop/src/documents';
import { useMetadata } from '@mirvela/shop/src/metadata';
import { useOrderDetails } from '@mirvela/shop/src/orders/orders';
import { calculateReturnedQuantities } from '@mirvela/shop/src/orders/status';
import { SurveyModal } from '@mirvela/survey/src/SurveyModal';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Notice } from '@mirvela/ui/src/basics/Notice';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Fragment, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SurveyProductHeader } from '../product/SurveyProductHeader';
import { canContainRefunds } from './model';
import { OrderProduct } from './OrderProduct';
import { OrderSections } from './OrderSections';

/** The page of one order. If the route changes to another order, `key` remounts the page with a new state. */
export function OrderDetails() {
  // A missing code becomes an empty string, which `OrderPage` treats as an order that can't be
  // found.
  const orderCode = String(useParams('OrderDetails').code ?? '');
  return <OrderPage key={orderCode} orderCode={orderCode} />;
}

function OrderPage({ orderCode }: { orderCode: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS' });
  // The second argument is false without a code. For the same reason, the page then shows no
  // loading state and offers no retry.
  const { data, isLoading, error, refetch } = useOrderDetails(orderCode, orderCode !== '');
  const order = data?.orderByCode;
  const metadata = useMetadata(order?.metadata);
  // Two failures are told apart by the message: an error that has one shows it, while an answer
  // without an order counts as not found and shows the general text.
  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      style={styles.page}
      isLoading={orderCode !== '' && isLoading}
      isError={!order}
      isNotFound={!error.message}
      errorMessage={error.message || t('MY_ORDERS.NO_RESULT')}
      onRetry={orderCode ? () => refetch() : undefined}
      header={<Header title={t('ORDER_DETAILS.ORDER', { orderNumber: metadata.code ?? orderCode })} />}
    >
      {order && <OrderContent order={order} onRated={refetch} />}
    </Page>
  );
}

/**
 * What the survey needs, copied when it opens. Fetching the order again doesn't change the
 * survey's subject while it is on screen.
 */
type ProductSurvey = { line: OrderLineFragment; surveySlug: string; integrationMeta: SurveySubject };

function OrderContent({ order, onRated }: { order: OrderDetailsFragment; onRated: () => void }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ORDER_DETAILS' });
  const { code: orderCode } = useMetadata(order.metadata);
  const { lines, status, surveySlug } = order;
  // Counts by line ID. With `{ a: 0, b: 2 }`, the notice appears because of `b`, and its product
  // gets 2. A line without an entry gets 0, and an empty object hides the notice.
  const refundedQuantities = canContainRefunds(order) ? calculateReturnedQuantities(order) : {};
  // Keep this state when the survey closes, because the modal still shows the product during its closing animation.
  const [productSurvey, setProductSurvey] = useState<ProductSurvey>();
  // Separate from `productSurvey`, so that closing changes only this flag and leaves the product
  // in place.
  const [isSurveyOpen, setSurveyOpen] = useState(false);

  // Both states are set in one handler, and React renders them together, so the modal never opens
  // with the previously rated product.
  function openSurvey(line: OrderLineFragment, slug: string) {
    const { variant } = line;
    // A line may have no variant. The two IDs are then undefined, and the survey still receives
    // the order's code.
    const integrationMeta = { productId: variant?.product.id, variantId: variant?.id, orderCode };
    setProductSurvey({ line, surveySlug: slug, integrationMeta });
    setSurveyOpen(true);
  }

  // Rating has two separate conditions: a canceled order hides it, while an order without a survey
  // passes no press handler.
  return (
    <>
      {Object.values(refundedQuantities).some(Boolean) && (
        <Notice type="warning" message={t('REFUND_MESSAGES.REFUND_WARNING')} style={styles.notice} />
      )}
      <OrderSections order={order} />
      <Text role="heading" aria-level={2} style={styles.title}>
        {t('ORDER_PRODUCTS')}
      </Text>
      {lines.map((line, index) => (
        <Fragment key={line.id}>
          {index > 0 && <Divider style={styles.divider} />}
          <OrderProduct
            line={line}
            refundedCount={refundedQuantities[line.id] ?? 0}
            isRatingVisible={status !== OrderStatus.Canceled}
            onRatePress={surveySlug ? () => openSurvey(line, surveySlug) : undefined}
          />
        </Fragment>
      ))}
      {productSurvey && (
        <SurveyModal
          surveySlug={productSurvey.surveySlug}
          integrationMeta={productSurvey.integrationMeta}
          isOpen={isSurveyOpen}
          onClose={() => setSurveyOpen(false)}
          onComplete={onRated}
          headerComponent={
            <SurveyProductHeader
              imageSrc={productSurvey.line.thumbnail?.url}
              productBrand={productSurvey.line.variant?.product.brand?.name}
              productName={productSurvey.line.productName}
              variant={productSurvey.line.variant ?? undefined}
            />
          }
        />
      )}
    </>
  );
}

/**
 * The page itself has no horizontal padding, so the notice, the title and the dividers each set
 * their own margin.
 */
const styles = StyleSheet.create({
  page: { paddingBottom: 24 },
  notice: { marginTop: 16, marginHorizontal: PAGE.PADDING.HORIZONTAL },
  title: {
    marginTop: 24,
    marginHorizontal: PAGE.PADDING.HORIZONTAL,
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 14,
  },
  divider: { marginHorizontal: PAGE.PADDING.HORIZONTAL },
});
