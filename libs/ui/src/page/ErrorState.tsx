import { GlobalEvent, GlobalEvents, isWeb, SCREEN_WIDTH } from '@mirvela/core';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { BASE_PATH } from '@mirvela/navigation';
import { captureSentryEvent } from '@mirvela/telemetry';
import { useEffect } from 'react';
import { Image, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Empty as EmptyPicture } from '../artwork/Empty';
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
  /** The error message. By default, the text for `mode`. */
  msg?: string;
  /** The kind of error. It decides on the picture and the default message. */
  mode?: ErrorStateMode;
  /** Pass `true` if the content no longer exists. The default picture would wrongly suggest a lost connection. */
  isNotFound?: boolean;
  /**
   * Changes the retry button. `handler` is called when the button is pressed. Without it, the button restarts the app.
   */
  action?: { title?: string; icon?: IconProps['name']; handler?: () => void };
  style?: StyleProp<ViewStyle>;
};

const PICTURES = { NO_INTERNET, UNDER_CONSTRUCTION };
/** For the companion app of the user's partner. */
const PARTNER_APP_PICTURES = {
  NO_INTERNET: PARTNER_NO_INTERNET,
  UNDER_CONSTRUCTION: PARTNER_UNDER_CONSTRUCTION,
};

function restartApp() {
  if (isWeb) window.location.pathname = `/${BASE_PATH}`;
  GlobalEvent.emit(GlobalEvents.Restart);
}

/** Replaces content that couldn't be loaded or isn't built yet. Errors are sent to crash reporting. */
export function ErrorState({
  msg: message,
  mode: errorType = ErrorStateMode.NoInternet,
  isNotFound = false,
  action: retryButton = {},
  style,
}: Props) {
  const { projectName } = useTheme();
  const maxLines = useScaledLineCount(2);
  const { t } = useLanguage(Namespace.UI, { keyPrefix: 'ERROR' });
  useEffect(() => {
    // Content that no longer exists isn't a fault of the app, so don't report it.
    if (!isNotFound) captureSentryEvent({ message: message || errorType, level: 'error' });
  }, [message, errorType, isNotFound]);

  return (
    <View style={[styles.container, style]}>
      {isNotFound ? (
        <EmptyPicture size={180} />
      ) : (
        <Image
          alt=""
          source={(projectName === 'partner' ? PARTNER_APP_PICTURES : PICTURES)[errorType]}
          resizeMode="contain"
          style={styles.picture}
        />
      )}
      <Text role="alert" numberOfLines={maxLines} style={styles.message}>
        {message || t(`MESSAGES.${errorType}`)}
      </Text>
      {errorType === ErrorStateMode.NoInternet && (
        <Button
          label={retryButton.title || t('RETRY')}
          rightIcon={{ name: retryButton.icon || 'Refresh' }}
          onPress={retryButton.handler ?? restartApp}
          style={styles.button}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  container: {
    flex: 1,
    width: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    paddingVertical: PAGE.PADDING.VERTICAL,
  },
  // The picture shrinks in low windows. Otherwise it would push the button off the screen.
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
