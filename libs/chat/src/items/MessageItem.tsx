import { splitByLinks } from '@mirvela/core/src/splitByLinks';
import { keyboardPressProps } from '@mirvela/ui/src/basics/keyboardPressProps';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Bubble, type BubbleProps } from './Bubble';

type Props = BubbleProps & { message: string; onLinkPress: (url: string) => void };

// A held link opens no menu: the browser would follow it all the same when the finger lifts.
const linkProps: object = {
  dir: 'ltr',
  tabIndex: 0,
  onStartShouldSetResponder: () => true,
  ...keyboardPressProps,
};

/** What somebody has written. */
export const MessageItem = memo(function MessageItem({ message, onLinkPress, ...bubble }: Props) {
  const { tokens } = useTheme();
  return (
    <Bubble {...bubble} isText text={message}>
      <Text style={styles.text}>
        {splitByLinks(message).map(({ text, isLink }, index) =>
          isLink ? (
            <Text
              // biome-ignore lint/suspicious/noArrayIndexKey: pieces of a text have no other name
              key={index}
              {...linkProps}
              role="link"
              style={[styles.link, { color: tokens.DOCTOR.DARK }]}
              onPress={() => onLinkPress(text)}
            >
              {text}
            </Text>
          ) : (
            text
          ),
        )}
      </Text>
    </Bubble>
  );
});

const styles = StyleSheet.create({
  text: { fontSize: 14, lineHeight: 24 },
  link: { textDecorationLine: 'underline' },
});
