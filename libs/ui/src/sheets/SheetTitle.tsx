/*
 * Renders a sheet's title as bold text with the heading role, in one of two font sizes.
 */
import { StyleSheet } from 'react-native';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';

type Props = { size: 14 | 16; children: string };

export const SheetTitle = ({ size, children }: Props) => (
  <Text role="heading" style={[styles.title, { fontSize: size }]}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ title: { fontFamily: FONTS.PERSIAN.BOLD } });
