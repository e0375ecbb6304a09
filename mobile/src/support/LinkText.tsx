import { LinkType } from '@mirvela/core';
import { splitByLinks } from '@mirvela/core/src/splitByLinks';
import { useDeepLink } from '@mirvela/navigation';
import { keyboardPressProps } from '@mirvela/ui/src/basics/keyboardPressProps';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native';

type Props = { children?: string; style?: StyleProp<TextStyle> };

const CLOSES = /^[.,:;!?)\]}»…،؛؟]/;

/** A blank keeps a text from the link before it, but for the sign that ends the sentence. */
const spaced = (text: string) => (CLOSES.test(text) ? text : ` ${text}`);

/** A text whose web addresses open outside the app. */
export function LinkText({ children = '', style }: Props) {
  const { deepLink } = useDeepLink();
  const styles = stylesOf(useTheme().tokens);
  return (
    <Text style={[styles.text, style]}>
      {splitByLinks(children).map(({ text, isLink }, index) =>
        isLink ? (
          <Text
            // biome-ignore lint/suspicious/noArrayIndexKey: pieces of a text have no other name
            key={index}
            {...LINK}
            role="link"
            style={styles.link}
            onPress={() => deepLink({ url: text, type: LinkType.External })}
          >
            {text}
          </Text>
        ) : (
          spaced(text)
        ),
      )}
    </Text>
  );
}

const LINK: object = { dir: 'ltr', tabIndex: 0, ...keyboardPressProps };

const stylesOf = themed(({ SEMANTIC, TEXT }) =>
  StyleSheet.create({
    // A browser draws no blank where a line begins.
    text: { color: TEXT.REGULAR, lineHeight: 24, whiteSpace: 'pre-line' } as object,
    link: { color: SEMANTIC.INFO.REGULAR, fontSize: 12, textDecorationLine: 'underline' },
  }),
);
