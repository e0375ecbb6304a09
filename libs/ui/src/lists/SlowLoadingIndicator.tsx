import { Namespace, useLanguage } from '@mirvela/i18n';
import { StyleSheet, View } from 'react-native';
import { ScreenReaderAnnouncement } from '../basics/ScreenReaderAnnouncement';
import { Spinner } from '../basics/Spinner';
import { useDebouncedValue } from '../hooks/useDebouncedValue';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';

const DELAY_MS = 500;

/**
 * A spinner on top of a list whose items are still those of the previous search or filter. It moves nothing, ignores
 * touches, and appears only after half a second, because most responses are faster.
 */
export function SlowLoadingIndicator({ isLoading }: { isLoading: boolean }) {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const elevation = useElevation(4);
  const isVisible = useDebouncedValue(isLoading, DELAY_MS);
  if (!isLoading) return null;
  return (
    <View style={styles.row}>
      <ScreenReaderAnnouncement text={isVisible ? t('LOADING') : ''} />
      {isVisible && (
        <View style={[styles.circle, elevation, { backgroundColor: tokens.BACKGROUND.WHITE }]}>
          <Spinner hasNoMargin size={28} color={tokens.PRIMARY.REGULAR} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // On phones, the keyboard can cover the lower half of the list.
  row: { position: 'absolute', top: '25%', left: 0, right: 0, alignItems: 'center', pointerEvents: 'none' },
  circle: { padding: 8, borderRadius: 22 },
});
