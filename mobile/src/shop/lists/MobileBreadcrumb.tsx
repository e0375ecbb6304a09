import { goToPath } from '@mirvela/navigation';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

/** One page of the path. The last item is the current page. It has no `link`, because the page is already open. */
export type BreadcrumbItem = {
  label: string;
  /** The URL path of a screen. */
  link?: string;
};

type Props = { breadcrumb?: BreadcrumbItem[]; style?: StyleProp<ViewStyle> };

/** Shows the path to the current page, from right to left. A press on an item opens its page. */
export function MobileBreadcrumb({ breadcrumb, style }: Props) {
  if (!breadcrumb?.length) return null;
  return (
    <View role="navigation" style={[styles.breadcrumb, style]}>
      {breadcrumb.map(({ label, link }, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the items have no id
        <View key={index} style={styles.item}>
          {index > 0 && <Icon name="ChevronLeft" size={18} strokeWidth={4} />}
          {link ? (
            <Button type="text" label={label} style={styles.button} onPress={() => goToPath(link)} />
          ) : (
            <Text style={styles.currentPage}>{label}</Text>
          )}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  breadcrumb: { flexDirection: 'row-reverse', flexWrap: 'wrap', columnGap: 3, rowGap: 4 },
  item: { flexDirection: 'row-reverse', alignItems: 'center', gap: 3, minHeight: 24 },
  button: { height: 24, paddingHorizontal: 0 },
  currentPage: { flexShrink: 1, fontFamily: FONTS.PERSIAN.BOLD, fontSize: 14 },
});
