/*
 * Loads the analysis report, converts its symptom groups into one flat list and renders a row for
 * each symptom. The query also supplies the state of the page through `getPageState`.
 */
import { isTouchDevice } from '@mirvela/core';
import { useAnalysisQuery } from '@mirvela/data/src/cycle/analysis';
import { reconstructRepetitiveSymptoms as toFrequentSymptoms } from '@mirvela/data/src/cycle/symptoms';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Header } from '@mirvela/ui/src/header/Header';
import { List } from '@mirvela/ui/src/lists/List';
import { getPageState } from '@mirvela/ui/src/page/getPageState';
import { Page } from '@mirvela/ui/src/page/Page';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FrequentSymptom } from './FrequentSymptom';

/** Lists all symptoms that the user logs often. The server counts them. */
export function FrequentSymptoms() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.FREQUENT_SYMPTOMS' });
  const query = useAnalysisQuery();
  const { data: report } = query;
  // Undefined until a report has arrived, so the conversion below has to accept that too.
  const groups = report?.repetitiveSymptoms;
  // Depends on the groups alone, so the list keeps the same array, and needn't update its rows,
  // when the page renders for another reason.
  const symptoms = useMemo(() => toFrequentSymptoms(groups), [groups]);
  // The page's horizontal padding is off because each row brings its own; the dividers lie outside
  // that padding. The index in the key keeps repeated values apart: the value 3 at positions 0 and
  // 4 gives `3-0` and `3-4`.
  return (
    <Page
      {...getPageState(query)}
      header={<Header title={t('TITLE')} />}
      hasHorizontalPadding={false}
      centered={false}
    >
      <List
        data={symptoms}
        keyExtractor={({ value }, index) => `${value}-${index}`}
        renderItem={({ item, index }) => (
          <>
            {index > 0 && <Divider />}
            <View style={styles.row}>
              <FrequentSymptom symptom={item} />
            </View>
          </>
        )}
        showsVerticalScrollIndicator={!isTouchDevice}
        contentContainerStyle={styles.list}
      />
    </Page>
  );
}

const styles = StyleSheet.create({
  list: { paddingVertical: 20 },
  row: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingVertical: 12 },
});
