import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { ConnectedPicture } from './ConnectedPicture';
import { ContentWithFooter, Message } from './ContentWithFooter';

type Props = { isUpgrading: boolean; onUpgrade: () => void };

/** Shown for a partner from the old pairing system. The upgrade replaces that connection with an invitation code. */
export function LegacyPartner({ isUpgrading, onUpgrade }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PARTNER' });
  return (
    <ContentWithFooter
      tabIndex={0}
      footer={<Button fullWidth label={t('UPGRADE_CONNECTION')} loading={isUpgrading} onPress={onUpgrade} />}
    >
      <Message title={t('LEGACY_CONNECTION_TITLE')} text={t('LEGACY_CONNECTION_INFO')} />
      <ConnectedPicture />
    </ContentWithFooter>
  );
}
