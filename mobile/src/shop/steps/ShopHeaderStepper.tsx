import { Namespace, useLanguage } from '@mirvela/i18n';
import { Stepper } from '@mirvela/ui/src/steps/Stepper';
import { useDarkModeSeparator } from '@mirvela/ui/src/theme/useDarkModeSeparator';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/**
 * How far a purchase has come: basket, delivery, payment. It ends the header of a page that scrolls; the header's own
 * bar then has no shadow.
 */
export function ShopHeaderStepper({ step }: { step: 1 | 2 | 3 }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.STEPPER' });
  const lifted = [useElevation(), useDarkModeSeparator('bottom')];
  return (
    <View style={[styles.bar, { backgroundColor: tokens.BACKGROUND.CANVAS }, lifted]}>
      <Stepper
        currentStep={step}
        steps={[
          { icon: 'Basket', text: t('BASKET'), iconProps: { noFill: true } },
          { icon: 'Delivery', text: t('DELIVERY') },
          { icon: 'BankCard', text: t('PAYMENT') },
        ]}
      />
    </View>
  );
}

// Its shadow falls on the page, not on the bar above.
const styles = StyleSheet.create({ bar: { zIndex: -1, paddingTop: 12, paddingBottom: 8 } });
