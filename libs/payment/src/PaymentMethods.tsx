import type { PaymentMethod } from '@mirvela/data/src/payment/types';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Radio } from '@mirvela/ui/src/choice/Radio';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Image } from '@mirvela/ui/src/media/Image';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = {
  /** Read by screen readers. */
  label: string;
  methods: PaymentMethod[];
  chosenMethod?: PaymentMethod;
  onChoose: (method: PaymentMethod) => void;
};

export function PaymentMethods({ label, methods, chosenMethod, onChoose }: Props) {
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  return (
    <View role="radiogroup" aria-label={label} style={styles.list}>
      {methods.map((method) => {
        const isChosen = method.gatewayName === chosenMethod?.gatewayName;
        const warningColor = method.warningColor || tokens.DOCTOR.DARK;
        return (
          <Press
            key={method.gatewayName}
            role="radio"
            aria-checked={isChosen}
            style={[styles.method, isChosen && styles.chosen]}
            onPress={() => onChoose(method)}
          >
            <View style={styles.row}>
              <Radio selected={isChosen} />
              <Image source={method.icon} style={styles.icon} />
              <View style={styles.textColumn}>
                <Text style={styles.title}>{method.title}</Text>
                <Text style={styles.description}>{method.description}</Text>
              </View>
            </View>
            {method.warningNote ? (
              <View style={styles.warning}>
                <Icon name="Info" size={16} color={warningColor} />
                <Text style={[styles.warningText, { color: warningColor }]}>{method.warningNote}</Text>
              </View>
            ) : null}
          </Press>
        );
      })}
    </View>
  );
}

const getStyles = themed(({ DIVIDER, PRIMARY, TEXT }) =>
  StyleSheet.create({
    list: { gap: 12 },
    method: { gap: 8, padding: 12, borderWidth: 1, borderRadius: 8, borderColor: DIVIDER },
    chosen: { borderColor: PRIMARY.REGULAR },
    row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 12 },
    icon: { width: 36, height: 36 },
    textColumn: { flex: 1, gap: 4 },
    title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
    description: { color: TEXT.REGULAR, fontSize: 12 },
    warning: { flexDirection: 'row-reverse', gap: 8 },
    warningText: { flex: 1, fontSize: 12 },
  }),
);
