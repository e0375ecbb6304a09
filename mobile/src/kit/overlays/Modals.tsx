import { MAX_CONTAINER_WIDTH } from '@mirvela/core';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { TextInput, useWindowDimensions, View } from 'react-native';
import { Row, Section } from '../basics/Section';
import { DeletePhoneButton } from './Sheets';

const MODALS = [
  { label: 'پنجره', type: 'autoHeight' },
  { label: 'پنجره بلند', type: 'fullHeight' },
  { label: 'تمام صفحه', type: 'fullPage' },
  { label: 'پنجره این صفحه', type: 'fullPage', coverScreen: false },
] as const;

export function Modals() {
  const { navigate } = useNavigation<{ navigate: (name: string) => void }>();
  const deviceWidth = Math.min(MAX_CONTAINER_WIDTH, useWindowDimensions().width);
  const [openModal, setOpenModal] = useState<string>();
  const closeModal = () => setOpenModal(undefined);
  return (
    <Section title="Modal">
      <Row>
        {MODALS.map(({ label }) => (
          <Button key={label} label={label} onPress={() => setOpenModal(label)} />
        ))}
      </Row>
      {MODALS.map(({ label, ...modalProps }) => (
        <Modal
          key={label}
          {...modalProps}
          aria-label={label}
          deviceWidth={deviceWidth}
          visible={openModal === label}
          onDismiss={closeModal}
          onBackButtonPress={closeModal}
        >
          <View style={{ padding: 20, gap: 16 }}>
            <Text role="heading">{label}</Text>
            <TextInput
              aria-label="شماره موبایل"
              inputMode="tel"
              style={{ height: 48, borderWidth: 1, borderRadius: 8, padding: 12 }}
            />
            <Row>
              <Button label="صفحه بعد" onPress={() => navigate('Next')} />
              <DeletePhoneButton />
              <Button type="text" label="بستن پنجره" onPress={closeModal} />
            </Row>
          </View>
        </Modal>
      ))}
    </Section>
  );
}
