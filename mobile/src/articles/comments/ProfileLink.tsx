/*
 * Renders bold, underlined text with the role of a link. It has no URL, so the caller's `onPress`
 * alone decides where a press leads.
 */
import { keyboardPressProps } from '@mirvela/ui/src/basics/keyboardPressProps';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

type Props = { children?: ReactNode; onPress: () => void };

/** Words that lead to where she enters her name. */
export const ProfileLink = ({ children, onPress }: Props) => (
  <Text {...reachable} role="link" style={styles.link} onPress={onPress}>
    {children}
  </Text>
);

/**
 * `tabIndex: 0` puts the text in the tab order. As an `object`, these props aren't checked against
 * those of `Text`.
 */
const reachable: object = { tabIndex: 0, ...keyboardPressProps };

const styles = StyleSheet.create({
  link: { fontFamily: FONTS.PERSIAN.BOLD, textDecorationLine: 'underline' },
});
