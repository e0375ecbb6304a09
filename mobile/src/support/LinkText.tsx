import { LinkType } from '@mirvela/core';
import { splitByLinks } from '@mirvela/core/src/splitByLinks';
import { getLinkUrl, useDeepLink } from '@mirvela/navigation';
import { getLinkProps } from '@mirvela/ui/src/basics/getLinkProps';
import { keyboardPressProps } from '@mirvela/ui/src/basics/keyboardPressProps';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

type Props = { children?: string; style?: StyleProp<TextStyle> };

const LEADING_PUNCTUATION = /^[.,:;!?)\]}»…،؛؟]/;

/** Makes sure that there is a space between a link and the text after it. Punctuation stays directly after the link. */
const addSpaceAfterLink = (text: string) => (LEADING_PUNCTUATION.test(text) ? text : ` ${text}`);

/** A text with clickable URLs. They open outside the app. */
export function LinkText({ children = '', style }: Props) {
  const { deepLink } = useDeepLink();
  const styles = getStyles(useTheme().tokens);
  return (
    <Text style={[styles.text, style]}>
      {splitByLinks(children).map(({ text, isLink }, index) => {
        if (!isLink) return addSpaceAfterLink(text);
        const link = { url: text, type: LinkType.External };
        return (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: the same URL can occur twice
            key={index}
            {...LINK_PROPS}
            {...getLinkProps(getLinkUrl(link), () => deepLink(link))}
            role="link"
            style={styles.link}
          >
            {text}
          </Text>
        );
      })}
    </Text>
  );
}

const LINK_PROPS: object = { dir: 'ltr', tabIndex: 0, ...keyboardPressProps };

const getStyles = themed(({ SEMANTIC, TEXT }) =>
  StyleSheet.create({
    // `addSpaceAfterLink` adds a space even at the start of a line or before another space. `pre-line` hides these
    // extra spaces, but keeps the line breaks.
    text: { color: TEXT.REGULAR, lineHeight: 24, whiteSpace: 'pre-line' } as object,
    link: { color: SEMANTIC.INFO.REGULAR, fontSize: 12, textDecorationLine: 'underline' },
  }),
);
