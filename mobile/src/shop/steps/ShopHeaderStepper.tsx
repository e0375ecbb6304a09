import { Namespace, useLanguage } from '@mirvela/i18n';
import { Stepper } from '@mirvela/ui/src/lists/Stepper';
import { StyleSheet } from 'react-native';

/** How far a purchase has come: basket, delivery, payment. It stands in the header of a page that scrolls. */
export function ShopHeaderStepper({ step }: { step: 1 | 2 | 3 }) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.STEPPER' });
  return (
    <Stepper
      currentStep={step}
      steps={[
        { icon: 'Basket', text: t('BASKET'), iconProps: { noFill: true } },
        { icon: 'Delivery', text: t('DELIVERY') },
        { icon: 'BankCard', text: t('PAYMENT') },
      ]}
      containerStyle={styles.steps}
    />
  );
}

const styles = StyleSheet.create({ steps: { marginTop: 12 } });
