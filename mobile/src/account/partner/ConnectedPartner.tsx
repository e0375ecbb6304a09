import type { PartnerConnection } from '@mirvela/data/src/partner/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Avatar } from '@mirvela/ui/src/values/Avatar';
import { ConnectedPicture } from './ConnectedPicture';
import { ContentWithFooter, Message } from './ContentWithFooter';

type Props = { connection: PartnerConnection; onDelete: () => void };

export function ConnectedPartner({ connection: { givenName, avatar }, onDelete }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PARTNER' });
  const partnerName = givenName?.trim() || t('HEADER');
  return (
    <ContentWithFooter
      tabIndex={0}
      footer={
        <Button
          fullWidth
          type="outlined"
          label={t('DELETE_PARTNER')}
          testID="partnerActionButton"
          onPress={onDelete}
        />
      }
    >
      <Avatar isManAvatar size={88} source={avatar} alt="" />
      <Message title={t('CONFIRMED_TITLE', { partnerName })} text={t('CONFIRMED_INFO')} />
      <ConnectedPicture />
    </ContentWithFooter>
  );
}
