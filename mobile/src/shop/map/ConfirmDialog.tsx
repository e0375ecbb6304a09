/*
 * Shows the province and city of a geocoded address in a bottom sheet and runs a callback if the
 * user accepts them. The parent opens it through `ref`: `open` stores the address and its callback
 * together, then presents the sheet. Accepting runs the stored callback and dismisses the sheet.
 * Rejecting only dismisses it, and the parent isn't told.
 */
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

/**
 * One state value holds both, so the accept button can't run the callback of one address while the
 * sheet shows another.
 */
type Confirmation = { address: GeoAddress; onAccept: () => void };
export type ConfirmDialogHandle = { open: (address: GeoAddress, onAccept: () => void) => void };

/** Asks the user whether the picked location is in the right province and city. */
export function ConfirmDialog({ ref }: { ref: Ref<ConfirmDialogHandle> }) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.CONFIRM_DIALOG',
  });
  const sheet = useRef<BottomSheetHandle>(null);
  const [confirmation, setConfirmation] = useState<Confirmation>();

  // The empty dependency list is enough, because `open` uses only the state setter and the sheet's
  // ref, which stay the same between renders.
  useImperativeHandle(
    ref,
    () => ({
      open(address, onAccept) {
        setConfirmation({ address, onAccept });
        sheet.current?.present();
      },
    }),
    [],
  );

  // Nothing is stored before the first `open`, but the sheet's content is still described in JSX.
  // The empty default lets `province.replace` run then, and also for an address without a state.
  // An empty or missing city is replaced by the county below.
  const { state: province = '', city, county } = confirmation?.address ?? {};
  const accept = () => {
    confirmation?.onAccept();
    sheet.current?.dismiss();
  };

  return (
    <BottomSheet ref={sheet} closeable header={<SheetTitle size={14}>{t('HEADER')}</SheetTitle>}>
      <View style={styles.column}>
        <Text>{t('TITLE')}</Text>
        <View style={styles.location}>
          <LabeledValue label={t('PROVINCE')} value={province.replace(t('PROVINCE_REPLACE_STRING'), '')} />
          <Divider vertical />
          <LabeledValue label={t('CITY')} value={city || county} />
        </View>
        <Notice type="warning" message={t('WARNING')} />
        <View style={styles.buttons}>
          <Button type="outlined" size="large" label={t('ACCEPT')} style={styles.button} onPress={accept} />
          <Button
            type="text"
            size="large"
            label={t('REJECT')}
            style={styles.button}
            onPress={() => sheet.current?.dismiss()}
          />
        </View>
      </View>
    </BottomSheet>
  );
}

const LabeledValue = ({ label, value }: { label: string; value?: string }) => (
  <View style={styles.labeledValue}>
    <Text style={styles.label}>{label}</Text>
    <Text style={styles.value}>{value}</Text>
  </View>
);

const styles = StyleSheet.create({
  column: { width: '100%', gap: 16, padding: PAGE.PADDING.HORIZONTAL, paddingTop: 6 },
  location: { flexDirection: 'row-reverse' },
  labeledValue: { flex: 1, alignItems: 'center', gap: 4 },
  label: { fontSize: 12 },
  value: { fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
  buttons: { flexDirection: 'row-reverse', gap: 8 },
  button: { flexGrow: 1, flexBasis: 0 },
});
