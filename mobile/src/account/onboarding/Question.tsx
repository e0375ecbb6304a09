import type { OnboardingQuestion } from '@mirvela/data/src/account/onboarding';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { fixLegacyIconName } from '@mirvela/ui/src/icons/fixLegacyIconName';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useScaledLineCount } from '@mirvela/ui/src/theme/useScaledLineCount';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

type Props = { question: OnboardingQuestion; children: ReactNode };

export function Question({ question: { icon, faQuestionText, tooltip }, children }: Props) {
  const { tokens } = useTheme();
  const maxLines = useScaledLineCount(2);
  return (
    <View style={styles.question}>
      {icon ? (
        <View style={[styles.icon, { backgroundColor: tokens.PRIMARY.LIGHT }]}>
          <Icon name={fixLegacyIconName(icon)} size={40} color={tokens.PRIMARY.REGULAR} />
        </View>
      ) : null}
      <Text role="heading" aria-live="polite" numberOfLines={maxLines} style={styles.text}>
        {faQuestionText}
      </Text>
      {tooltip ? (
        <Text numberOfLines={maxLines} style={[styles.hint, { color: tokens.TEXT.REGULAR }]}>
          {tooltip}
        </Text>
      ) : null}
      <View style={styles.input}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  question: { flexGrow: 1, alignItems: 'center', gap: 12, paddingTop: 8 },
  icon: { alignItems: 'center', justifyContent: 'center', width: 64, height: 64, borderRadius: 32 },
  text: {
    paddingHorizontal: PAGE.PADDING.HORIZONTAL,
    fontFamily: FONTS.PERSIAN.BOLD,
    fontSize: 18,
    lineHeight: 30,
    textAlign: 'center',
  },
  hint: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, lineHeight: 24, textAlign: 'center' },
  input: { flexGrow: 1, alignItems: 'center', justifyContent: 'center', width: '100%' },
});
