import { useCreatePartnerInvitationMutation } from '@mirvela/data/src/partner/partner';
import type { NewInvitation } from '@mirvela/data/src/partner/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { Button } from '@mirvela/ui/src/basics/Button';
import { Input } from '@mirvela/ui/src/inputs/Input';
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { Badge } from './Badge';
import { InvitationCode } from './InvitationCode';
import { Message, PartnerPage } from './PartnerPage';

type Props = {
  invitation?: NewInvitation;
  /** Codes that nobody can accept any more. */
  endedInvitations: NewInvitation[];
};

/** Makes a code for her partner. It takes an invitation only when it first shows: nothing changes while she types. */
export function AddPartnerForm({ invitation, endedInvitations }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.PARTNER.ADD_PARTNER_FORM' });
  const [offered, setOffered] = useState(invitation);
  // Left open until the next day, it would go on offering a dead code.
  if (offered && endedInvitations.some(({ code }) => code === offered.code)) setOffered(undefined);
  const [name, setName] = useState('');
  const givenName = name.trim();
  const { isLoading, mutate } = useCreatePartnerInvitationMutation((created) => {
    Analytics.logEvent(AnalyticsEvents.PartnerSendRequest);
    setOffered(created);
  });
  const create = () => {
    if (givenName && !isLoading) mutate({ mirvelaGivenName: givenName });
  };

  const { code, link = '', expiresAt = '' } = offered ?? {};
  if (code) return <InvitationCode code={code} link={link} expiresAt={expiresAt} />;
  return (
    <PartnerPage
      footer={
        <Button
          fullWidth
          label={t('CREATE_INVITATION')}
          disabled={!givenName}
          loading={isLoading}
          onPress={create}
        />
      }
    >
      <Badge icon="Partner" />
      <Message title={t('CODE_INTRO_TITLE')} text={t('CODE_INTRO_INFO')} />
      <Input
        required
        // The code is made for this name.
        editable={!isLoading}
        label={t('PARTNER_NAME')}
        placeholder={t('PLACEHOLDER_NAME')}
        value={name}
        onChangeText={setName}
        onSubmitEditing={create}
        inputStyle={styles.name}
        inputContainerStyle={styles.field}
      />
    </PartnerPage>
  );
}

const styles = StyleSheet.create({
  field: { flexGrow: 0, marginTop: 24 },
  name: { writingDirection: 'rtl' },
});
