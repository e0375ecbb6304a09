import { useEditLatestSymptomSettingMutation, useHomeQuery } from '@mirvela/data/src/cycle/home';
import type { SymptomGroup } from '@mirvela/data/src/cycle/types';
import { Date, DateFormat } from '@mirvela/date';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { goBackOrOpen, PAGES } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Toggle } from '@mirvela/ui/src/choice/Toggle';
import { Header } from '@mirvela/ui/src/header/Header';
import { List } from '@mirvela/ui/src/lists/List';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { StyleSheet, View } from 'react-native';
import { useForm } from '../../common/form/useForm';

/** Lets the user choose which symptom groups are shown in the symptom form (`AddSymptoms`). */
export function SymptomSetting() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.SYMPTOM_SETTING' });
  const styles = getStyles(useTheme().tokens);
  const homeQuery = useHomeQuery();
  const { data: home } = homeQuery;
  const savedGroups = home?.homepage.symptoms ?? [];

  const { mutateAsync: saveSetting } = useEditLatestSymptomSettingMutation();
  const form = useForm<Record<number, boolean>>({
    draftKey: 'symptom groups',
    savedValues: Object.fromEntries(savedGroups.map(({ id, isActive }) => [id, isActive])),
    close: () =>
      goBackOrOpen(PAGES.ADD_SYMPTOMS.COMPONENT, { date: Date().toFormat(DateFormat.Standard, true) }),
  });
  const groups = savedGroups.map((group) => ({
    ...group,
    isActive: form.values[group.id] ?? group.isActive,
  }));
  const activeCount = groups.filter(({ isActive }) => isActive).length;

  return (
    <Page
      {...getPageState(homeQuery)}
      hasHorizontalPadding={false}
      centered={false}
      footer={
        <Button
          fullWidth
          label={t('SUBMIT')}
          loading={form.isSaving}
          disabled={!form.isChanged}
          onPress={() => form.save(saveSetting)}
        />
      }
      header={<Header title={t('TITLE')} />}
    >
      <List
        data={groups}
        keyExtractor={({ id }) => String(id)}
        renderItem={({ item: { id, name, color, isActive }, index }) => (
          <>
            {index > 0 && <Divider />}
            <GroupRow
              name={name}
              color={color}
              isActive={isActive}
              onPress={() => form.change({ [id]: !isActive })}
            />
          </>
        )}
        ListHeaderComponent={
          <View style={styles.summary}>
            <Text style={styles.description}>{t('DESCRIPTION')}</Text>
            <View style={styles.count}>
              <View style={styles.countDot} />
              <Text style={styles.countText}>
                {t('ACTIVE_COUNT', { active: activeCount, total: groups.length })}
              </Text>
            </View>
          </View>
        }
        ListEmptyComponent={<Text style={styles.empty}>{t('EMPTY')}</Text>}
      />
    </Page>
  );
}

type GroupRowProps = Pick<SymptomGroup, 'name' | 'color' | 'isActive'> & { onPress: () => void };

function GroupRow({ name, color, isActive, onPress }: GroupRowProps) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.SYMPTOM_SETTING' });
  const styles = getStyles(useTheme().tokens);
  return (
    <Press
      role="switch"
      aria-checked={isActive}
      aria-label={name}
      accessibilityHint={t('TOGGLE_HINT')}
      onPress={onPress}
      style={styles.row}
      pressedStyle={styles.pressedRow}
    >
      <View style={[styles.dot, { backgroundColor: color }]} />
      <Text style={styles.name}>{name}</Text>
      <Toggle isOn={isActive} />
    </Press>
  );
}

const getStyles = themed(({ PRIMARY, TEXT }) =>
  StyleSheet.create({
    summary: {
      gap: 8,
      margin: PAGE.PADDING.HORIZONTAL,
      padding: 16,
      borderRadius: 12,
      backgroundColor: PRIMARY.LIGHT,
    },
    description: { lineHeight: 24 },
    count: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8 },
    countDot: { width: 8, height: 8, borderRadius: 4, backgroundColor: PRIMARY.REGULAR },
    countText: { fontFamily: FONTS.PERSIAN.MEDIUM },
    row: {
      flexDirection: 'row-reverse',
      alignItems: 'center',
      gap: 12,
      minHeight: 56,
      paddingHorizontal: PAGE.PADDING.HORIZONTAL,
      outlineOffset: -2,
    },
    pressedRow: { backgroundColor: PRIMARY.LIGHT },
    dot: { width: 10, height: 10, borderRadius: 5 },
    name: { flex: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14 },
    empty: { padding: 24, color: TEXT.REGULAR, textAlign: 'center' },
  }),
);
