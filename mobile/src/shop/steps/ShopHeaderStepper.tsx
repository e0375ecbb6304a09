import { Namespace, useLanguage } from '@mirvela/i18n';
import { Stepper } from '@mirvela/ui/src/steps/Stepper';
import { useDarkModeSeparator } from '@mirvela/ui/src/theme/useDarkModeSeparator';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/** Shows the current step of a purchase. Set `shadow={false}` on the `Header`: this bar below it has a shadow. */
export function ShopHeaderStepper({ step }: { step: 1 | 2 | 3 }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.E_COMMERCE.STEPPER' });
  const shadowStyles = [useElevation(), useDarkModeSeparator('bottom')];
  return (
    <View style={[styles.bar, { backgroundColor: tokens.BACKGROUND.CANVAS }, shadowStyles]}>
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

// With the negative `zIndex`, the shadow falls only on the page below, not on the header above.
const styles = StyleSheet.create({ bar: { zIndex: -1, paddingTop: 12, paddingBottom: 8 } });
