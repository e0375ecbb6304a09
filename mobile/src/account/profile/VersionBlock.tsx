/*
 * Shows the app version and a link to the terms, plus the environment and branch for builds from a
 * branch other than `main`.
 */
import { APP, GIT_BRANCH, openUrl } from '@mirvela/core';
import { URLS } from '@mirvela/data/src/client/urls';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

/**
 * Can also be an empty or missing branch name, so use it only as a condition. With `main` or no
 * branch there is one line, with any other branch there are three.
 */
const isBranchBuild = GIT_BRANCH && GIT_BRANCH !== 'main';
/**
 * The lines serve as React keys. Their different first words keep them unique, even if the
 * environment and the branch have the same name.
 */
const VERSION_LINES = [
  ...(isBranchBuild ? [`environment ${APP.env}`, `branch ${GIT_BRANCH}`] : []),
  `version ${APP.version}`,
];

export function VersionBlock() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PROFILE' });
  return (
    <View style={styles.block}>
      {VERSION_LINES.map((line) => (
        <Text key={line} style={[styles.line, { color: tokens.TEXT.REGULAR }]}>
          {line}
        </Text>
      ))}
      <Button
        type="text"
        label={t('TERMS_AND_CONDITIONS_MIRVELA')}
        labelStyle={styles.terms}
        onPress={() => openUrl(URLS.TERMS_CONDITION)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { alignItems: 'center', gap: 4 },
  line: { fontSize: 12, writingDirection: 'ltr', textAlign: 'center' },
  terms: { fontSize: 12, textDecorationLine: 'underline' },
});
