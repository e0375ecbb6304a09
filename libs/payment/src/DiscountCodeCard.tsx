import { formatNumber } from '@mirvela/core';
import { Analytics, type EventName } from '@mirvela/telemetry';
import { DiscountGhostIcon } from '@mirvela/ui/src/artwork/DiscountGhostIcon';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { DiscountSheet, type DiscountSheetProps } from './DiscountSheet';

type Props<InvoiceParams> = Omit<DiscountSheetProps<InvoiceParams>, 'texts'> & {
  texts: {
    promptText: string;
    openSheetLabel: string;
    getAppliedLabel: (amount: string) => string;
    sheet: DiscountSheetProps<InvoiceParams>['texts'];
  };
  sheetOpenedEvent?: EventName;
};

/** Shows the amount of the applied discount code, or a button to enter one. Both open `DiscountSheet`. */
export function DiscountCodeCard<InvoiceParams>({
  texts,
  sheetOpenedEvent,
  ...sheetProps
}: Props<InvoiceParams>) {
  const { tokens } = useTheme();
  const [isOpen, setOpen] = useState(false);

  function openSheet() {
    if (sheetOpenedEvent) Analytics.logEvent(sheetOpenedEvent);
    setOpen(true);
  }

  return (
    <View style={[styles.box, { borderColor: tokens.DIVIDER }]}>
      {sheetProps.appliedDiscount ? (
        <>
          <Icon name="CheckCircle" size={20} color={tokens.SEMANTIC.SUCCESS.REGULAR} />
          <Text style={[styles.bold, styles.textColumn]}>
            {texts.getAppliedLabel(formatNumber(sheetProps.appliedDiscount.appliedDiscountAmount))}
          </Text>
          <Icon
            name="Edit"
            size={20}
            color={tokens.PRIMARY.REGULAR}
            aria-label={texts.openSheetLabel}
            onPress={openSheet}
          />
        </>
      ) : (
        <>
          <DiscountGhostIcon width={32} height={32} />
          <View style={styles.textColumn}>
            <Text style={styles.bold}>{texts.promptText}</Text>
            <Press fadeOnPress role="button" style={styles.openButton} onPress={openSheet}>
              <Text style={{ color: tokens.PRIMARY.REGULAR }}>{texts.openSheetLabel}</Text>
              <Icon name="ChevronLeft" size={12} color={tokens.PRIMARY.REGULAR} />
            </Press>
          </View>
        </>
      )}
      {isOpen && <DiscountSheet {...sheetProps} texts={texts.sheet} onDismiss={() => setOpen(false)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    gap: 12,
    minHeight: 72,
    paddingVertical: 12,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderRadius: 8,
  },
  textColumn: { flex: 1, gap: 4 },
  bold: { fontFamily: FONTS.PERSIAN.BOLD },
  openButton: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 4,
    borderRadius: 4,
  },
});
