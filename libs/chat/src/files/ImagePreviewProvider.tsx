import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { saveFile } from '@mirvela/core/src/device/saveFile';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { Modal } from '@mirvela/ui/src/overlay/Modal';
import { HiddenFromSessionReplay } from '@mirvela/ui/src/page/HiddenFromSessionReplay';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { createContext, type ReactNode, useMemo, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { FullSizeImage } from './FullSizeImage';

type ImagePreview = { openImage: (file: ReceivedFile, name: string) => void };

export const ImagePreviewContext = createContext<ImagePreview>({
  openImage() {
    throw new Error('Image preview context not loaded yet!');
  },
});

type Props = { maxContainerWidth: number; children: ReactNode };

/** Provides `openImage`, with which the messages of a chat show their pictures in full-page view. */
export function ImagePreviewProvider({ maxContainerWidth, children }: Props) {
  const [openedImage, setOpenedImage] = useState<{ file: ReceivedFile; name: string }>();
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { width } = useWindowDimensions();
  const preview = useMemo(
    () => ({ openImage: (file: ReceivedFile, name: string) => setOpenedImage({ file, name }) }),
    [],
  );
  const close = () => setOpenedImage(undefined);
  const iconColor = tokens.ON_COLOR.REGULAR;
  return (
    <ImagePreviewContext value={preview}>
      {children}
      <Modal
        visible={Boolean(openedImage)}
        type="fullPage"
        deviceWidth={Math.min(maxContainerWidth, width)}
        aria-label={t('PICTURE', { name: openedImage?.name })}
        onDismiss={close}
        onBackButtonPress={close}
        containerStyle={styles.background}
      >
        {openedImage && (
          <>
            <HiddenFromSessionReplay>
              <FullSizeImage file={openedImage.file} name={openedImage.name} />
            </HiddenFromSessionReplay>
            <View style={styles.actions}>
              <Icon name="Close" color={iconColor} aria-label={t('CLOSE')} onPress={close} />
              <Icon
                name="Download"
                color={iconColor}
                aria-label={t('SAVE_FILE', { name: openedImage.name })}
                onPress={() => saveFile(openedImage.file, openedImage.name)}
              />
            </View>
          </>
        )}
      </Modal>
    </ImagePreviewContext>
  );
}

const styles = StyleSheet.create({
  background: { justifyContent: 'center', paddingVertical: 88, backgroundColor: 'black' },
  actions: { position: 'absolute', top: 32, left: 16, flexDirection: 'row', gap: 20 },
});
