/*
 * Places a quote beside a close icon. It holds no state: the parent owns the target, and the icon
 * only calls `onCancel`.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ReplyTarget } from '../types';
import { QuotedMessage } from './QuotedMessage';

/**
 * `memo` compares both props by identity, so pass the same `target` object and the same `onCancel`
 * function to avoid a re-render.
 */
type Props = { target: ReplyTarget; onCancel: () => void };

/** Shown above the message field. Quotes the message to which the user is replying. */
export const ReplyBanner = memo(function ReplyBanner({ target, onCancel }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  // The `id` isn't needed, because the quote gets no `onPress` here.
  const { type, preview, isMine } = target;
  return (
    <View style={styles.banner}>
      <View style={styles.quote}>
        <QuotedMessage type={type} preview={preview} isMine={isMine} />
      </View>
      <Icon
        name="Close"
        size={18}
        color={tokens.TEXT.REGULAR}
        aria-label={t('CANCEL_REPLY')}
        onPress={onCancel}
      />
    </View>
  );
});

/**
 * The quote takes the width that the icon leaves.
 */
const styles = StyleSheet.create({
  banner: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingBottom: 8 },
  quote: { flex: 1 },
});
