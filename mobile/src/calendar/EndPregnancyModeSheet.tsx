import { Namespace, useLanguage } from '@mirvela/i18n';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { ReactNode, Ref } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = {
  ref: Ref<BottomSheetHandle>;
  /** The buttons to confirm or cancel. */
  children: ReactNode;
};

/** Asks the user to confirm a new period, because saving it ends pregnancy mode. */
export function EndPregnancyModeSheet({ ref, children }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.EDIT_CALENDAR.PREGNANCY_BOTTOM_SHEET' });
  return (
    <BottomSheet ref={ref} closeable header={<SheetTitle size={16}>{t('HEADER')}</SheetTitle>}>
      <View style={styles.content}>
        <Text style={styles.title}>{t('TITLE')}</Text>
        <Text style={styles.text}>{t('SUBTITLE')}</Text>
        {children}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  content: { width: '100%', gap: 12, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 16 },
  title: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 16, textAlign: 'center' },
  text: { lineHeight: 24, textAlign: 'center' },
});
