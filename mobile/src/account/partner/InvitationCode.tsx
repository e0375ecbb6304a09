import { isIos, loadWithRetry } from '@mirvela/core';
import { copyText } from '@mirvela/core/src/device/clipboard';
import { canShare, share } from '@mirvela/core/src/device/share';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Press } from '@mirvela/ui/src/basics/Press';
import { ShrinkToFitText } from '@mirvela/ui/src/basics/ShrinkToFitText';
import { LocalErrorBoundary } from '@mirvela/ui/src/error-boundary/LocalErrorBoundary';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { Toast } from '@mirvela/ui/src/toast/Toast';
import { lazy, Suspense, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Badge } from './Badge';
import { ContentWithFooter, Message } from './ContentWithFooter';
import { getExpiryTranslation } from './expiry';

const InvitationQr = lazy(async () => {
  const { InvitationQr } = await loadWithRetry(() => import('./InvitationQr'));
  return { default: InvitationQr };
});

type Props = { code: string; link: string; expiresAt: string };

/** Shows the invitation as a QR code and as text. The partner can scan it, type it, or open the shared link. */
export function InvitationCode({ code, link, expiresAt }: Props) {
  const styles = getStyles(useTheme().tokens);
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.PARTNER.ADD_PARTNER_FORM' });
  const expiryTranslation = useMemo(() => expiresAt && getExpiryTranslation(expiresAt), [expiresAt]);
  const expirationText = expiryTranslation
    ? t(expiryTranslation.key, { count: expiryTranslation.count })
    : '';

  const copyCode = async () => {
    if (await copyText(code)) Toast.show({ text: t('COPY_SUCCESS') });
  };
  const shareInvitation = () =>
    share({ title: t('SHARE_TITLE'), text: t('SHARE_DESCRIPTION'), url: link }).catch(({ name }: Error) =>
      // Don't log the complete error: its message may contain the invitation link.
      console.warn('[Partner] not shared:', name),
    );

  return (
    <ContentWithFooter
      footer={
        canShare() && (
          <Button
            fullWidth
            label={t('SHARE_INVITATION')}
            rightIcon={{ name: 'Share', size: 20 }}
            disabled={!link}
            onPress={shareInvitation}
          />
        )
      }
    >
      <Badge icon="Checked" />
      <Message title={t('CODE_READY_TITLE')} text={t('CODE_READY_INFO', { expirationText })} />
      {link !== '' && (
        // Without the QR code, the partner can still type the code.
        <LocalErrorBoundary>
          <View style={styles.qrFrame}>
            <Suspense>
              <InvitationQr link={link} />
            </Suspense>
          </View>
        </LocalErrorBoundary>
      )}
      <Press fadeOnPress role="button" onPress={copyCode} style={styles.codeBox}>
        <Icon name="Copy" size={22} color={styles.code.color} />
        <ShrinkToFitText style={styles.code}>{code}</ShrinkToFitText>
      </Press>
    </ContentWithFooter>
  );
}

const getStyles = themed(({ PRIMARY }) =>
  StyleSheet.create({
    // The size of the QR code with padding and border. Without it, the layout would move when the code has loaded.
    qrFrame: {
      width: 206,
      height: 206,
      marginTop: 24,
      padding: 8,
      borderWidth: 1,
      borderColor: PRIMARY.LIGHT,
      borderRadius: 20,
      backgroundColor: 'white',
    },
    codeBox: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'center',
      gap: 12,
      width: '100%',
      marginTop: 24,
      padding: 16,
      borderWidth: 1,
      borderStyle: 'dashed',
      borderColor: PRIMARY.REGULAR,
      borderRadius: 12,
    },
    code: {
      color: PRIMARY.REGULAR,
      fontFamily: isIos ? 'Menlo' : 'monospace',
      fontSize: 22,
      letterSpacing: 0.5,
      writingDirection: 'ltr',
    },
  }),
);
