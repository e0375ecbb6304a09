/*
 * Explains in a bottom sheet why the position is needed and passes the user's answer to a
 * callback. The parent opens it through `ref` with that callback. After an answer, the sheet shows
 * a spinner until the callback has finished, and then dismisses itself.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { BottomSheet, type BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { SheetTitle } from '@mirvela/ui/src/sheets/SheetTitle';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * May return a promise, which keeps the sheet open until it settles. It shouldn't reject, because
 * the spinner would then stay and the sheet wouldn't be dismissed.
 */
type OnAnswer = (accepted: boolean) => void | Promise<void>;
export type PermissionDialogHandle = { open: (onAnswer: OnAnswer) => void };

/** Asks the user to share their position. The system's own permission dialog appears only after the user accepts. */
export function PermissionDialog({ ref }: { ref: Ref<PermissionDialogHandle> }) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.PERMISSION_DIALOG',
  });
  const { tokens } = useTheme();
  const sheet = useRef<BottomSheetHandle>(null);
  // A ref is enough, because the callback doesn't affect what is drawn. Each `open` replaces the
  // previous callback.
  const onAnswerRef = useRef<OnAnswer>(undefined);
  const [isBusy, setBusy] = useState(false);

  useImperativeHandle(
    ref,
    () => ({
      open(onAnswer) {
        onAnswerRef.current = onAnswer;
        sheet.current?.present();
      },
    }),
    [],
  );

  const handleAnswer = async (accepted: boolean) => {
    // The spinner replaces both buttons, so the user can't answer again while the callback is
    // running.
    setBusy(true);
    // After a refusal, the callback is called with `false`. If it returns nothing, the sheet
    // closes almost at once.
    await onAnswerRef.current?.(accepted);
    setBusy(false);
    sheet.current?.dismiss();
  };

  return (
    <BottomSheet ref={sheet} closeable header={<SheetTitle size={14}>{t('HEADER')}</SheetTitle>}>
      <Text style={styles.description}>{t('DESCRIPTION')}</Text>
      <View style={styles.buttons}>
        {isBusy ? (
          <Spinner size={45} color={tokens.PRIMARY.REGULAR} />
        ) : (
          <>
            <Button
              type="outlined"
              size="large"
              label={t('ACCEPT')}
              style={styles.button}
              onPress={() => handleAnswer(true)}
            />
            <Button
              type="text"
              size="large"
              label={t('REJECT')}
              style={styles.button}
              onPress={() => handleAnswer(false)}
            />
          </>
        )}
      </View>
    </BottomSheet>
  );
}

/**
 * The minimum height leaves 48 between the paddings, enough for the spinner of 45, so the row
 * can't shrink below that when the buttons disappear.
 */
const styles = StyleSheet.create({
  description: { padding: 16, fontSize: 16, textAlign: 'center' },
  buttons: {
    flexDirection: 'row-reverse',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    width: '100%',
    minHeight: 48 + 2 * PAGE.PADDING.HORIZONTAL,
    padding: PAGE.PADDING.HORIZONTAL,
  },
  button: { flexGrow: 1, flexBasis: 0 },
});
