import { Button } from '@mirvela/ui/src/basics/Button';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { BlockBaseProps } from './types';

export type BlockBodyProps = Pick<BlockBaseProps, 'isLoading' | 'isError' | 'refetch'>;

type Props = BlockBodyProps & {
  /** Shown while the items are loading. */
  skeleton: ReactNode;
  /** The style of the container around the retry button. */
  errorStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** Shows a skeleton while a block is loading, a retry button after an error, and the block's content otherwise. */
export function BlockBody({
  isLoading,
  isError,
  refetch: retryButtonProps,
  skeleton,
  errorStyle,
  children,
}: Props) {
  if (isLoading) return skeleton;
  if (isError) return <RetryButton buttonProps={retryButtonProps} style={errorStyle} />;
  return children;
}

type RetryButtonProps = { buttonProps: BlockBodyProps['refetch']; style?: StyleProp<ViewStyle> };

function RetryButton({ buttonProps, style }: RetryButtonProps) {
  const [isBusy, setBusy] = useState(false);
  return (
    <View style={[styles.retry, style]}>
      <Button
        type="outlined"
        leftIcon={{ name: 'Refresh' }}
        label={buttonProps.label}
        loading={isBusy}
        onPress={(event) => {
          setBusy(true);
          Promise.resolve(buttonProps.onPress(event)).finally(() => setBusy(false));
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ retry: { alignItems: 'center', justifyContent: 'center' } });
