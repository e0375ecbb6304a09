/*
 * Prints the name of the current route as the title and its parameters as JSON, so one component
 * can serve many routes. A route without parameters shows {}.
 */
import { Header } from '@mirvela/ui/src/header/Header';
import { Page } from '@mirvela/ui/src/page/Page';
import { Text } from '@mirvela/ui/src/theme/Text';
import { useRoute } from '@react-navigation/native';

/** A screen that only says where one is. */
export function Place() {
  const { name, params } = useRoute();
  return (
    <Page header={<Header title={name} subtitle="زیرعنوان صفحه" />}>
      <Text testID="params">{JSON.stringify(params ?? {})}</Text>
    </Page>
  );
}
