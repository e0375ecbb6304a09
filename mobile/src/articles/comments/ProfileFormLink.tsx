/*
 * Renders bold, underlined text that links to the profile form. The form's URL and the caller's
 * `onPress` both go into `getLinkProps`.
 */
import { getScreenUrl, PAGES } from '@mirvela/navigation';
import { getLinkProps } from '@mirvela/ui/src/basics/getLinkProps';
import { keyboardPressProps } from '@mirvela/ui/src/basics/keyboardPressProps';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

type Props = { children?: ReactNode; onPress: () => void };

/** Inline link to the profile form. `focusableProps` are needed because the keyboard can't reach a plain `Text`. */
export const ProfileFormLink = ({ children, onPress }: Props) => (
  <Text
    {...focusableProps}
    {...getLinkProps(getScreenUrl(PAGES.EDIT_PROFILE.COMPONENT), onPress)}
    role="link"
    style={styles.link}
  >
    {children}
  </Text>
);

/**
 * The type `object` hides the individual props from TypeScript, so they aren't checked against the
 * props of `Text`. The component can use this constant before its declaration, because its body
 * runs only when it renders.
 */
const focusableProps: object = { tabIndex: 0, ...keyboardPressProps };

const styles = StyleSheet.create({
  link: { fontFamily: FONTS.PERSIAN.BOLD, textDecorationLine: 'underline' },
});
