import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { useAsyncMemo } from '@mirvela/ui/src/hooks/useAsyncMemo';
import { Image } from '@mirvela/ui/src/media/Image';
import { ImageLoadingType } from '@mirvela/ui/src/media/imageProps';
import { StyleSheet, View } from 'react-native';
import { getDisplayableUri } from './getDisplayableUri';

/** Shows the whole picture, as large as the available space allows. */
export function FullSizeImage({ file, name }: { file: ReceivedFile; name: string }) {
  const [source, isLoading] = useAsyncMemo(() => getDisplayableUri(file), [file]);
  return (
    <View style={styles.container}>
      {source && (
        <Image
          source={source}
          alt={name}
          resizeMode="contain"
          loadingType={ImageLoadingType.None}
          backgroundColor="transparent"
          style={StyleSheet.absoluteFill}
        />
      )}
      {isLoading && <Spinner />}
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', width: '100%' },
});
