import type { ReceivedFile } from '@mirvela/core/src/device/receivedFile';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { SYSTEM_FONT } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { Bubble, MAX_BUBBLE_WIDTH, type MessageBubbleProps } from '../items/Bubble';
import { TransferRing } from './TransferRing';
import { type TransferProps, useFileTransfer } from './useFileTransfer';

export type AttachmentProps = MessageBubbleProps & TransferProps;

type Props = AttachmentProps & {
  icon: IconProps['name'];
  /** What the button does. Read by screen readers. */
  buttonLabel: string;
  onOpen: (file: ReceivedFile, name: string) => void;
};

/** Matches names whose first letter belongs to a right-to-left script. Ignores digits and punctuation before it. */
const STARTS_WITH_RTL_LETTER = /^[^\p{L}]*[\u0590-\u08ff\ufb1d-\ufefc]/u;

/**
 * Displays names without Persian or Arabic letters from left to right, so that a long name is cut at its end and not at
 * its beginning.
 */
const leftToRightStyle = { writingDirection: 'ltr', fontFamily: SYSTEM_FONT } as const;

/** A message bubble with a file. The file is downloaded when the user presses it for the first time. */
export function Attachment({ icon, buttonLabel, onOpen, ...props }: Props) {
  const { mode: transferDirection, name, itemType: messageDirection } = props;
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const { transfer, isLoading, cancel, handlePress } = useFileTransfer(props, onOpen, onOpen);
  const isTransferring = transferDirection === 'upload' || isLoading;
  const backgroundColor = messageDirection === 'received' ? tokens.PRIMARY.LIGHT : tokens.BACKGROUND.WHITE;
  return (
    <Bubble {...props} style={styles.bubble} onPress={handlePress}>
      <View style={styles.row}>
        <TransferRing
          transfer={transfer}
          ringSize={45}
          containerSize={48}
          thickness={6}
          isRingHidden={!isTransferring}
        >
          <Press
            role="button"
            aria-label={isTransferring ? t('CANCEL_TRANSFER') : buttonLabel}
            style={[
              styles.button,
              isTransferring ? styles.cancelButton : styles.openButton,
              { backgroundColor },
            ]}
            onPress={isTransferring ? cancel : handlePress}
          >
            <Icon
              name={isTransferring ? 'Close' : icon}
              size={isTransferring ? 16 : 24}
              color={tokens.PRIMARY.REGULAR}
            />
          </Press>
        </TransferRing>
        <Text numberOfLines={1} style={[styles.name, !STARTS_WITH_RTL_LETTER.test(name) && leftToRightStyle]}>
          {name}
        </Text>
      </View>
    </Bubble>
  );
}

const styles = StyleSheet.create({
  bubble: { width: MAX_BUBBLE_WIDTH },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 10 },
  button: { alignItems: 'center', justifyContent: 'center' },
  cancelButton: { width: 40, height: 40, borderRadius: 20 },
  openButton: { width: 48, height: 48, borderRadius: 8 },
  name: { flex: 1, fontSize: 14 },
});
