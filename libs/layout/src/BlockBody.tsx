import { Button } from '@mirvela/ui/src/basics/Button';
import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { BlockBaseProps } from './types';

export type BodyProps = Pick<BlockBaseProps, 'isLoading' | 'isError' | 'refetch'>;

type Props = BodyProps & {
  /** Stands there until the rows have come. */
  skeleton: ReactNode;
  /** The box of the button that asks for them again. */
  errorStyle?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** The content of a block, what holds its place, or the way to try again. */
export function BlockBody({ isLoading, isError, refetch, skeleton, errorStyle, children }: Props) {
  if (isLoading) return skeleton;
  if (isError) return <Retry refetch={refetch} style={errorStyle} />;
  return children;
}

type RetryProps = Pick<BodyProps, 'refetch'> & { style?: StyleProp<ViewStyle> };

function Retry({ refetch, style }: RetryProps) {
  const [isBusy, setBusy] = useState(false);
  return (
    <View style={[styles.retry, style]}>
      <Button
        type="outlined"
        leftIcon={{ name: 'Refresh' }}
        label={refetch.label}
        loading={isBusy}
        onPress={(event) => {
          setBusy(true);
          refetch.onPress(event).finally(() => setBusy(false));
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ retry: { alignItems: 'center', justifyContent: 'center' } });
