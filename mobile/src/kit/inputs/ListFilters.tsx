/*
 * Connects a text field and buttons to the filter hook and prints the resulting filter as JSON, so
 * the effect of a change can be read on the page.
 */
import { Button } from '@mirvela/ui/src/basics/Button';
import { useMobileFilter } from '@mirvela/ui/src/hooks/useMobileFilter';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useNavigation } from '@react-navigation/native';
import { StyleSheet } from 'react-native';
import { Row, Section } from '../basics/Section';

/**
 * The name changes with each keystroke, so it is debounced; `online` and `ordering` are set by
 * single presses and are not listed. Being outside the component, the object stays the same
 * between renders.
 */
const OPTIONS = { debouncedFilters: ['name'] };

/**
 * Demonstrates `useMobileFilter`, which stores the filters of a list in the URL. This also works on phones. The
 * list of doctors uses it, too.
 */
export function ListFilters() {
  // The price button spreads the current filter before adding its own field: {online: true}
  // becomes {online: true, ordering: 'price'}. Without the spread the object passed on would lack
  // the other filters.
  const { filter, setFilters, onChangeFilter, onChangePagination } = useMobileFilter(undefined, OPTIONS);
  const navigation = useNavigation<{ navigate: (name: 'Next') => void }>();
  return (
    <Section title="useMobileFilter">
      <Input
        label="نام پزشک"
        value={String(filter.name ?? '')}
        onChangeText={(text) => onChangeFilter('name', text)}
      />
      <Row>
        <Button label="به ترتیب قیمت" onPress={() => setFilters({ ...filter, ordering: 'price' })} />
        <Button label="فقط آنلاین" onPress={() => onChangeFilter('online', true)} />
        <Button label="صفحه ۳" onPress={() => onChangePagination(3)} />
        <Button type="outlined" label="بدون فیلتر" onPress={() => setFilters({})} />
        <Button type="text" label="صفحه بعد" onPress={() => navigation.navigate('Next')} />
      </Row>
      <Text testID="filter" style={styles.filter}>
        {JSON.stringify(filter)}
      </Text>
    </Section>
  );
}

const styles = StyleSheet.create({ filter: { fontSize: 12, textAlign: 'left', writingDirection: 'ltr' } });
