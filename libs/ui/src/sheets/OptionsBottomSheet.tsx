import { isWeb } from '@mirvela/core';
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Divider } from '../basics/Divider';
import { Press } from '../basics/Press';
import { PAGE } from '../basics/page';
import { Spinner } from '../basics/Spinner';
import { Icon, type IconProps } from '../icons/Icon';
import { BottomSheet, type BottomSheetProps } from '../overlay/BottomSheet';
import { Text } from '../theme/Text';
import { useTheme } from '../theme/useTheme';
import { SheetTitle } from './SheetTitle';

export type SheetOption = {
  icon?: IconProps['name'];
  text?: string;
  /** The sheet stays open until the caller closes it. */
  onPress: () => void;
  /** Shows the option in the error colour. For actions that can't be undone. */
  danger?: boolean;
  /** Shows a spinner and ignores presses while the action is running. */
  loading?: boolean;
};

type Props = BottomSheetProps & {
  title: string;
  subtitle?: string;
  options?: SheetOption[];
};

/** A menu of actions. */
export function OptionsBottomSheet({ title, subtitle, options = [], ...sheetProps }: Props) {
  const { tokens } = useTheme();
  return (
    <BottomSheet
      closeable
      webOnly={isWeb}
      header={
        <>
          <SheetTitle size={14}>{title}</SheetTitle>
          {subtitle && <Text style={[styles.subtitle, { color: tokens.TEXT.REGULAR }]}>{subtitle}</Text>}
        </>
      }
      {...sheetProps}
    >
      <View style={styles.options}>
        {options.map(({ icon, text, onPress, danger: isDestructive, loading }, index) => {
          const color = isDestructive ? tokens.SEMANTIC.ERROR.REGULAR : tokens.TEXT.REGULAR;
          return (
            // biome-ignore lint/suspicious/noArrayIndexKey: options have no id, and their texts may be missing
            <Fragment key={index}>
              {index > 0 && <Divider />}
              <Press
                fadeOnPress
                role="button"
                aria-busy={loading}
                style={styles.option}
                // Don't use `disabled` here: the option would lose the keyboard focus while it is loading.
                onPress={loading ? undefined : onPress}
              >
                {loading ? (
                  <Spinner hasNoMargin size={20} color={color} />
                ) : (
                  icon && <Icon name={icon} size={20} color={color} />
                )}
                {text && <Text style={[styles.text, { color }]}>{text}</Text>}
              </Press>
            </Fragment>
          );
        })}
      </View>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({
  subtitle: { marginTop: 4, fontSize: 12 },
  options: { width: '100%', paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  option: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, paddingVertical: 16 },
  text: { flexShrink: 1, fontSize: 14 },
});
