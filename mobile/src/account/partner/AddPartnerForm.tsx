import { useCreatePartnerInvitationMutation } from '@mirvela/data/src/partner/partner';
import type { Invitation } from '@mirvela/data/src/partner/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Badge } from './Badge';
import { ContentWithFooter, Message } from './ContentWithFooter';
import { InvitationCode } from './InvitationCode';
import { useHeadingFocusAfterChange } from './useHeadingFocusAfterChange';

type Props = {
  invitation?: Invitation;
  /** If the shown invitation is one of them, the user can create a new one. */
  usedOrExpiredInvitations?: Invitation[];
};

/**
 * Creates an invitation code. Later changes of the `invitation` prop are ignored. Otherwise the form could disappear
 * while the user is typing.
 */
export function AddPartnerForm({ invitation, usedOrExpiredInvitations = [] }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.PARTNER.ADD_PARTNER_FORM' });
  const [currentInvitation, setCurrentInvitation] = useState(invitation);
  // The code can become invalid while the screen is open. Then show the form again, so the user can create a new one.
  if (currentInvitation && usedOrExpiredInvitations.some(({ code }) => code === currentInvitation.code))
    setCurrentInvitation(undefined);
  const [typedName, setTypedName] = useState('');
  const partnerName = typedName.trim();
  const { isLoading, mutate: requestInvitation } = useCreatePartnerInvitationMutation((newInvitation) => {
    Analytics.logEvent(AnalyticsEvents.PartnerSendRequest);
    setCurrentInvitation(newInvitation);
  });
  const createInvitation = () => {
    if (partnerName && !isLoading) requestInvitation({ mirvelaGivenName: partnerName });
  };

  const { code, link = '', expiresAt = '' } = currentInvitation ?? {};
  useHeadingFocusAfterChange(code ? 'code' : 'form');
  if (code) return <InvitationCode code={code} link={link} expiresAt={expiresAt} />;
  return (
    <ContentWithFooter
      footer={
        <Button
          fullWidth
          label={t('CREATE_INVITATION')}
          disabled={!partnerName}
          loading={isLoading}
          onPress={createInvitation}
        />
      }
    >
      <Badge icon="Partner" />
      <Message title={t('CODE_INTRO_TITLE')} text={t('CODE_INTRO_INFO')} />
      <Input
        required
        // The request already contains the name, so a change wouldn't be saved.
        editable={!isLoading}
        label={t('PARTNER_NAME')}
        placeholder={t('PLACEHOLDER_NAME')}
        value={typedName}
        onChangeText={setTypedName}
        onSubmitEditing={createInvitation}
        inputStyle={styles.name}
        inputContainerStyle={styles.field}
      />
    </ContentWithFooter>
  );
}

const styles = StyleSheet.create({
  field: { flexGrow: 0, marginTop: 24 },
  name: { writingDirection: 'rtl' },
});
