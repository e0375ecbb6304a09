/*
 * Asks the user to confirm or dismiss an action in a modal. The parent owns the visibility:
 * neither button hides the modal here, so `onConfirm` and `onDismiss` must lead the parent to
 * change `visible`. Presses on the two buttons first pass a check against a ref that mirrors
 * `visible`, while the modal's own dismissal and the back button call `onDismiss` directly.
 */
import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';

type Props = {
  title: string;
  visible: boolean;
  /** True while the confirmed action is running. */
  loading?: boolean;
  onConfirm: () => void;
  onDismiss: () => void;
};

export function ConfirmModal({ title, visible, loading = false, onConfirm, onDismiss }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.CONFIRM' });
  const maxModalWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  // The buttons can still be pressed during the closing animation. Ignore these presses, so that the action runs once.
  const isOpenRef = useRef(visible);
  // A layout effect updates the ref as part of the commit that hides the modal, so there is no gap
  // in which a press still sees the old value.
  useLayoutEffect(() => {
    isOpenRef.current = visible;
  }, [visible]);
  // Reads the ref at the time of the press, not when the handler is created.
  const ignoreWhileClosing = (onPress: () => void) => () => {
    if (isOpenRef.current) onPress();
  };
  return (
    <Modal
      visible={visible}
      deviceWidth={maxModalWidth}
      aria-label={title}
      onDismiss={onDismiss}
      onBackButtonPress={onDismiss}
      footer={
        <>
          <Button
            type="text"
            size="large"
            label={t('CONFIRM')}
            loading={loading}
            onPress={ignoreWhileClosing(onConfirm)}
          />
          <Button type="text" size="large" label={t('DISMISS')} onPress={ignoreWhileClosing(onDismiss)} />
        </>
      }
    >
      <Text style={styles.title}>{title}</Text>
    </Modal>
  );
}

const styles = StyleSheet.create({
  title: { padding: 20, fontFamily: FONTS.PERSIAN.MEDIUM, lineHeight: 26 },
});
