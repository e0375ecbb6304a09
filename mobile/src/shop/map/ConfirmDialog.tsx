import type { GeoAddress } from '@mirvela/data/src/shop/geocoding';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Notice } from '@mirvela/ui/src/basics/Notice';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

type Question = { address: GeoAddress; accept: () => void };
export type ConfirmDialogHandle = { open: (address: GeoAddress, accept: () => void) => void };

/** Asks whether the point lies in the province and the city that she means. */
export function ConfirmDialog({ ref }: { ref: Ref<ConfirmDialogHandle> }) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.CONFIRM_DIALOG',
  });
  const sheet = useRef<BottomSheetHandle>(null);
  const [question, setQuestion] = useState<Question>();

  useImperativeHandle(
    ref,
    () => ({
      open(address, accept) {
        setQuestion({ address, accept });
        sheet.current?.present();
      },
    }),
    [],
  );

  const { state = '', city, county } = question?.address ?? {};
  const accept = () => {
    question?.accept();
    sheet.current?.dismiss();
  };

  return (
    <BottomSheet ref={sheet} closeable header={<SheetTitle size={14}>{t('HEADER')}</SheetTitle>}>
      <View style={styles.column}>
        <Text>{t('TITLE')}</Text>
        <View style={styles.places}>
          <Place label={t('PROVINCE')} name={state.replace(t('PROVINCE_REPLACE_STRING'), '')} />
          <Divider vertical />
          <Place label={t('CITY')} name={city || county} />
        </View>
        <Notice type="warning" message={t('WARNING')} />
        <View style={styles.answers}>
          <Button type="outlined" size="large" label={t('ACCEPT')} style={styles.answer} onPress={accept} />
          <Button
            type="text"
            size="large"
            label={t('REJECT')}
            style={styles.answer}
            onPress={() => sheet.current?.dismiss()}
          />
        </View>
      </View>
    </BottomSheet>
  );
}

const Place = ({ label, name }: { label: string; name?: string }) => (
  <View style={styles.place}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.name}>{name}</Text>
  </View>
);

const styles = StyleSheet.create({
  column: { width: '100%', gap: 16, padding: PAGE.PADDING.HORIZONTAL, paddingTop: 6 },
  places: { flexDirection: 'row-reverse' },
  place: { flex: 1, alignItems: 'center', gap: 4 },
  label: { fontSize: 12 },
  name: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  answers: { flexDirection: 'row-reverse', gap: 8 },
  answer: { flexGrow: 1, flexBasis: 0 },
});
