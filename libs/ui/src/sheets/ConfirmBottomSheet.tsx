/*
 * Asks the user to confirm or cancel an action in a bottom sheet with a title, a description and
 * two buttons. The confirm button only runs the caller's action, so closing the sheet afterwards
 * is up to the caller. The cancel button runs its own action if it has one and otherwise closes
 * the sheet through the ref.
 */
import { isWeb } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '../basics/Button';
import { PAGE } from '../basics/page';
import { BottomSheet, type BottomSheetHandle } from '../overlay/BottomSheet';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { SheetTitle } from './SheetTitle';
import { useForwardedSheetRef } from './useForwardedSheetRef';

type ConfirmButton = {
  /**
   * A missing or empty text is replaced by the translated default, since the fallback uses `||`.
   */
  text?: string;
  /** Called when the button is pressed. The sheet stays open until the caller closes it. */
  action: () => void;
  /**
   * Applies to this button only. The other one doesn't change while this one is loading.
   */
  loading?: boolean;
};

type Props = {
  ref?: Ref<BottomSheetHandle>;
  title: string;
  titleSize?: 14 | 16;
  description: string;
  confirm: ConfirmButton;
  /** The cancel button. Without an `action`, it closes the sheet. */
  dismiss?: Partial<ConfirmButton>;
};

export function ConfirmBottomSheet({
  ref,
  title,
  titleSize = 14,
  description,
  confirm: confirmButton,
  dismiss: cancelButton = {},
}: Props) {
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.CONFIRM_BOTTOM_SHEET' });
  // The component needs a ref of its own to close the sheet from the cancel button, even if the
  // parent passes none.
  const sheet = useForwardedSheetRef(ref);
  return (
    <BottomSheet
      ref={sheet}
      closeable
      webOnly={isWeb}
      header={<SheetTitle size={titleSize}>{title}</SheetTitle>}
    >
      <Text style={styles.description}>{description}</Text>
      <View style={styles.buttons}>
        <Button
          type="outlined"
          size="large"
          label={confirmButton.text || t('CONFIRM')}
          loading={confirmButton.loading}
          style={styles.button}
          onPress={() => confirmButton.action()}
        />
        <Button
          type="text"
          size="large"
          label={cancelButton.text || t('DISMISS')}
          loading={cancelButton.loading}
          style={styles.button}
          onPress={() => (cancelButton.action ? cancelButton.action() : sheet.current?.dismiss())}
        />
      </View>
    </BottomSheet>
  );
}

/**
 * With a basis of 0 and equal growth, both buttons get the same width however long their labels
 * are.
 */
const styles = StyleSheet.create({
  description: { padding: 16, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 16, textAlign: 'center' },
  buttons: { flexDirection: 'row-reverse', gap: 8, width: '100%', padding: PAGE.PADDING.HORIZONTAL },
  button: { flexGrow: 1, flexBasis: 0 },
});
