import type { IntegrationMeta } from '@mirvela/data/src/survey/types';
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
import { hasPartialStatus } from './model';
import { OrderProduct } from './OrderProduct';
import { OrderSections } from './OrderSections';

/** What became of an order. Another order on the same screen remounts it. */
export function OrderDetails() {
  const code = String(useParams('OrderDetails').code ?? '');
  return <OrderPage key={code} code={code} />;
}

function OrderPage({ code }: { code: string }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS' });
  const { data, isLoading, error, refetch } = useOrderDetails(code, code !== '');
  const order = data?.orderByCode;
  const metadata = useMetadata(order?.metadata);
  return (
    <Page
      isScrollable
      hasHorizontalPadding={false}
      style={styles.page}
      isLoading={code !== '' && isLoading}
      isError={!order}
      isNotFound={!error.message}
      errorMessage={error.message || t('MY_ORDERS.NO_RESULT')}
      onRetry={code ? () => refetch() : undefined}
      header={<Header title={t('ORDER_DETAILS.ORDER', { orderNumber: metadata.code ?? code })} />}
    >
      {order && <Order order={order} onRated={refetch} />}
    </Page>
  );
}

type Rated = { line: OrderLineFragment; surveySlug: string; integrationMeta: IntegrationMeta };

function Order({ order, onRated }: { order: OrderDetailsFragment; onRated: () => void }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ORDER_DETAILS' });
  const { code } = useMetadata(order.metadata);
  const { lines, status, surveySlug } = order;
  const returned = hasPartialStatus(order) ? calculateReturnedQuantities(order) : {};
  // What is rated stays in the survey while that closes.
  const [rated, setRated] = useState<Rated>();
  const [isRating, setRating] = useState(false);

  function rate(line: OrderLineFragment, survey: string) {
    const { variant } = line;
    const integrationMeta = { productId: variant?.product.id, variantId: variant?.id, orderCode: code };
    setRated({ line, surveySlug: survey, integrationMeta });
    setRating(true);
  }

  return (
    <>
      {Object.values(returned).some(Boolean) && (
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
            returnedCount={returned[line.id] ?? 0}
            canRate={status !== OrderStatus.Canceled}
            onRate={surveySlug ? () => rate(line, surveySlug) : undefined}
          />
        </Fragment>
      ))}
      {rated && (
        <SurveyModal
          surveySlug={rated.surveySlug}
          integrationMeta={rated.integrationMeta}
          isOpen={isRating}
          onClose={() => setRating(false)}
          onComplete={onRated}
          headerComponent={
            <SurveyProductHeader
              imageSrc={rated.line.thumbnail?.url}
              productBrand={rated.line.variant?.product.brand?.name}
              productName={rated.line.productName}
              variant={rated.line.variant ?? undefined}
            />
          }
        />
      )}
    </>
  );
}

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
