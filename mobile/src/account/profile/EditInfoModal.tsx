import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { Footer } from '@mirvela/ui/src/page/Footer';
import { Validator } from '@mirvela/ui/src/validator/Validator';
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions } from 'react-native';

type Props = {
  visible: boolean;
  onClose: () => void;
  /** The full name. */
  data: string;
  /** Receives the name after each change of the text. */
  setData: (name: string) => void;
};

/**
 * Edits the full name. The close icon restores the previous name. All other ways to close the modal keep the new one.
 */
export function EditInfoModal({ visible, onClose, data: name, setData: setName }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.EDIT_INFO' });
  const maxModalWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  // Remember the name when the modal opens, so that the close icon can restore it.
  const [stateAtVisibilityChange, setStateAtVisibilityChange] = useState({ visible, name });
  if (stateAtVisibilityChange.visible !== visible) setStateAtVisibilityChange({ visible, name });

  const restoreAndClose = () => {
    setName(stateAtVisibilityChange.name);
    onClose();
  };
  return (
    <Modal
      visible={visible}
      type="fullPage"
      deviceWidth={maxModalWidth}
      aria-label={t('FULL_NAME')}
      header={<Header hasBack={false} hasBanner={false} title={t('FULL_NAME')} onClose={restoreAndClose} />}
      onDismiss={onClose}
      onBackButtonPress={onClose}
    >
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.form}>
        <Input
          aria-label={t('FULL_NAME')}
          value={name}
          placeholder={t('NAME_PLACEHOLDER')}
          maxLength={Validator.lengths.username}
          returnKeyType="done"
          onSubmitEditing={onClose}
          onChangeText={setName}
        />
      </ScrollView>
      <Footer hasShadow={false}>
        <Button fullWidth label={t('CONFIRM')} onPress={onClose} />
      </Footer>
    </Modal>
  );
}

const styles = StyleSheet.create({
  form: { flexGrow: 1, paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingTop: 24 },
});
