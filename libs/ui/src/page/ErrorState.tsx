import { GlobalEvent, GlobalEvents, isWeb, SCREEN_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { BASE_PATH } from '@mirvela/navigation';
import { captureSentryEvent } from '@mirvela/telemetry';
import { useEffect } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Empty } from '../artwork/Empty';
import {
  NO_INTERNET,
  PARTNER_NO_INTERNET,
  PARTNER_UNDER_CONSTRUCTION,
  UNDER_CONSTRUCTION,
} from '../assets/images';
import { Button } from '../basics/Button';
import { PAGE } from '../basics/page';
import type { IconProps } from '../icons/Icon';
import { FONTS } from '../theme/fonts';
import { Text } from '../theme/Text';
import { useScaledLineCount } from '../theme/useScaledLineCount';
import { useTheme } from '../theme/useTheme';

export const ErrorStateMode = { NoInternet: 'NO_INTERNET', UnderConstruction: 'UNDER_CONSTRUCTION' } as const;
export type ErrorStateMode = (typeof ErrorStateMode)[keyof typeof ErrorStateMode];

type Props = {
  /** The mode's own text unless given. */
  msg?: string;
  mode?: ErrorStateMode;
  /** There is no such thing any more: the picture speaks of no connection. */
  isNotFound?: boolean;
  /** Changes the button, which starts the app again unless it has a handler. */
  action?: { title?: string; icon?: IconProps['name']; handler?: () => void };
  style?: StyleProp<ViewStyle>;
};

const PICTURES = { NO_INTERNET, UNDER_CONSTRUCTION };
const PARTNER_PICTURES = {
  NO_INTERNET: PARTNER_NO_INTERNET,
  UNDER_CONSTRUCTION: PARTNER_UNDER_CONSTRUCTION,
};

function restart() {
  if (isWeb) window.location.pathname = `/${BASE_PATH}`;
  GlobalEvent.emit(GlobalEvents.Restart);
}

/** Stands in for what couldn't be loaded or isn't built yet, and tells crash reporting. */
export function ErrorState({
  msg,
  mode = ErrorStateMode.NoInternet,
  isNotFound = false,
  action = {},
  style,
}: Props) {
  const { projectName } = useTheme();
  const lines = useScaledLineCount(2);
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'ERROR' });
  useEffect(() => captureSentryEvent({ message: msg || mode, level: 'error' }), [msg, mode]);

  return (
    <View style={[styles.block, style]}>
      {isNotFound ? (
        <Empty size={180} />
      ) : (
        <Image
          alt=""
          source={(projectName === 'partner' ? PARTNER_PICTURES : PICTURES)[mode]}
          resizeMode="contain"
          style={styles.picture}
        />
      )}
      <Text role="alert" numberOfLines={lines} style={styles.message}>
        {msg || t(`MESSAGES.${mode}`)}
      </Text>
      {mode === ErrorStateMode.NoInternet && (
        <Button
          label={action.title || t('RETRY')}
          rightIcon={{ name: action.icon || 'Refresh' }}
          onPress={action.handler ?? restart}
          style={styles.button}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: {
    flex: 1,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: PAGE.PADDING.VERTICAL,
  },
  // In a low window the picture gives way, so that the button stays in reach.
  picture: {
    width: isWeb ? '100%' : SCREEN_WIDTH - 160,
    height: 'auto',
    aspectRatio: 1,
    flexShrink: 1,
    minHeight: 0,
  },
  message: { marginTop: 30, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 14, textAlign: 'center' },
  button: { flexDirection: 'row', marginTop: 30, paddingHorizontal: 20 },
});
