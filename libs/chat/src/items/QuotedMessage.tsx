/*
 * Renders a coloured bar next to two lines: who wrote the quoted post, and a label with an
 * optional icon. The type of the post selects both the icon and the label, and the preview text
 * fills in where the type has no label of its own. The same content is wrapped in a pressable
 * element or in a plain view, depending on `onPress`.
 */
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Press } from '@mirvela/ui/src/basics/Press';
import { Icon, type IconProps } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { QuotedType, ReplyTarget } from '../types';

type Props = Pick<ReplyTarget, 'type' | 'preview' | 'isMine'> & { onPress?: () => void };

/**
 * Text messages have no entry here, so their quote shows no icon.
 */
const ICON_BY_TYPE: Partial<Record<QuotedType, IconProps['name']>> = {
  image: 'Image',
  voice: 'Voice',
  file: 'Document',
};

/**
 * The quote inside a reply: the author and one line of the original message. For pictures and voice messages, it shows
 * their type instead.
 */
export const QuotedMessage = memo(function QuotedMessage({ type, preview, isMine, onPress }: Props) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.SharedComponents, { keyPrefix: 'COMPONENTS.TELEHEALTH.CHAT.REPLY' });
  // An image named "a.png" shows the translated word for an image, while a file "a.pdf" shows its
  // name. The `||` also replaces an empty file name. The type `message` is left out on purpose, so
  // that the label falls back to `preview`.
  const labels: Partial<Record<QuotedType, string>> = {
    image: t('IMAGE'),
    voice: t('VOICE'),
    file: preview || t('FILE'),
  };
  const icon = ICON_BY_TYPE[type];
  const quoteContent = (
    <>
      <View style={[styles.bar, { backgroundColor: tokens.PRIMARY.REGULAR }]} />
      <View style={styles.body}>
        <Text numberOfLines={1} style={styles.author}>
          {isMine ? t('AUTHOR_YOU') : t('AUTHOR_OTHER')}
        </Text>
        <View style={styles.line}>
          {icon && <Icon name={icon} size={12} color={tokens.TEXT.REGULAR} />}
          <Text numberOfLines={1} style={[styles.label, { color: tokens.TEXT.REGULAR }]}>
            {labels[type] ?? preview}
          </Text>
        </View>
      </View>
    </>
  );
  // Without a handler, the quote must not be announced as a button.
  if (!onPress) return <View style={styles.quote}>{quoteContent}</View>;
  return (
    <Press disableHitSlop fadeOnPress role="button" style={styles.quote} onPress={onPress}>
      {quoteContent}
    </Press>
  );
});

const styles = StyleSheet.create({
  quote: { flexDirection: 'row', gap: 8, borderRadius: 4 },
  bar: { width: 3, borderRadius: 2 },
  body: { flex: 1, gap: 2 },
  author: { fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
  line: { flexDirection: 'row-reverse', alignItems: 'center', gap: 4 },
  label: { flexShrink: 1, fontSize: 12 },
});
