import { splitByLinks } from '@mirvela/core/src/splitByLinks';
import { getLinkProps } from '@mirvela/ui/src/basics/getLinkProps';
import { keyboardPressProps } from '@mirvela/ui/src/basics/keyboardPressProps';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { Bubble, type MessageBubbleProps } from './Bubble';

type Props = MessageBubbleProps & {
  message: string;
  onLinkPress: (url: string) => void;
  /** Returns the URL of what `onLinkPress` opens, so that users can open it in a new tab. */
  getLinkHref?: (url: string) => string | undefined;
};

// Links handle touches themselves. Otherwise, a long press on a link would open the menu of the message, and lifting
// the finger would also open the link.
const linkProps: object = {
  dir: 'ltr',
  tabIndex: 0,
  onStartShouldSetResponder: () => true,
  ...keyboardPressProps,
};

/** A text message. Links in the text can be pressed. */
export const MessageItem = memo(function MessageItem({
  message,
  onLinkPress,
  getLinkHref,
  ...bubble
}: Props) {
  const { tokens } = useTheme();
  return (
    <Bubble {...bubble} isText text={message}>
      <Text style={styles.text}>
        {splitByLinks(message).map(({ text, isLink }, index) =>
          isLink ? (
            <Text
              // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a text have no ids
              key={index}
              {...linkProps}
              role="link"
              style={[styles.link, { color: tokens.DOCTOR.DARK }]}
              {...getLinkProps(getLinkHref?.(text), () => onLinkPress(text))}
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
