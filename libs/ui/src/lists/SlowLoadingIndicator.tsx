import { Namespace, useLanguage } from '@mirvela/i18n';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenReaderAnnouncement } from '../basics/ScreenReaderAnnouncement';
import { Spinner } from '../basics/Spinner';
import { useElevation } from '../theme/useElevation';
import { useTheme } from '../theme/useTheme';

const DELAY_MS = 500;

/**
 * A spinner for a list whose items are still those of the previous search, filter or sort order. Render it only while
 * the new items load. It appears after half a second, because most responses are faster. It covers the content of its
 * parent, moves nothing and ignores touches.
 */
export function SlowLoadingIndicator() {
  const { tokens } = useTheme();
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'SPOKEN' });
  const elevation = useElevation(4);
  const [isVisible, setVisible] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setVisible(true), DELAY_MS);
    return () => clearTimeout(timer);
  }, []);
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
