import type { DaySymptomRecord } from '@mirvela/data/src/cycle/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';

type Props = { unsavedSymptoms?: DaySymptomRecord; openNoteModal: () => void };

export function NoteCard({ unsavedSymptoms, openNoteModal }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.ADD_SYMPTOMS' });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const note = unsavedSymptoms?.note?.[0];
  return (
    <View style={styles.card}>
      <View style={styles.title}>
        <Text role="heading" style={styles.bold}>
          {t('NOTE')}
        </Text>
        <Button
          type="text"
          label={t(note ? 'EDIT' : 'NEW_NOTE')}
          labelStyle={styles.bold}
          rightIcon={{ name: note ? 'EditNote' : 'Add', size: 20, color: tokens.PRIMARY.REGULAR }}
          onPress={openNoteModal}
        />
      </View>
      {note ? (
        <View style={styles.note}>
          <Text>{note}</Text>
        </View>
      ) : null}
    </View>
  );
}

const getStyles = themed(({ BACKGROUND, DIVIDER }) =>
  StyleSheet.create({
    card: { gap: 8, padding: 12, borderWidth: 1, borderRadius: 12, borderColor: DIVIDER },
    title: { flexDirection: 'row-reverse', alignItems: 'center', justifyContent: 'space-between' },
    bold: { fontFamily: FONTS.PERSIAN.BOLD },
    note: { padding: 12, borderRadius: 8, backgroundColor: BACKGROUND.LIGHTER },
  }),
);
