import { StatusType } from '@mirvela/data/src/partner/enums';
import { usePartner, usePartnerConnections, usePartnerInvitations } from '@mirvela/data/src/partner/partner';
import type { NewInvitation, PartnerConnection } from '@mirvela/data/src/partner/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { useEffect, useRef, useState } from 'react';
import { AddPartnerForm } from './AddPartnerForm';
import { ConnectedPartner } from './ConnectedPartner';
import { DeletePartnerBottomSheet } from './DeletePartnerBottomSheet';
import { LegacyPartner } from './LegacyPartner';
import { PartnerPage } from './PartnerPage';
import { useLegacyPartnerUpgrade } from './useLegacyPartnerUpgrade';

/** Who follows her cycle, with the way to let somebody and the way to end it. */
export function Partner() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PARTNER' });
  const legacy = usePartner();
  const connections = usePartnerConnections();
  const invitations = usePartnerInvitations();
  const upgrade = useLegacyPartnerUpgrade();
  const sheet = useRef<BottomSheetHandle>(null);
  // Whom the sheet speaks of, also while it goes.
  const [leaving, setLeaving] = useState<PartnerConnection>();

  const connection = connections.data?.connections?.[0];
  const isConnected = connection !== undefined;
  // Her partner may leave, too, and an end whose answer was lost is an end all the same.
  useEffect(() => {
    if (!isConnected) sheet.current?.dismiss();
  }, [isConnected]);

  const renderConfirmationStages = () => {
    // A read that failed has answered: its toast has told her.
    if (![legacy, connections, invitations].every(({ isFetched }) => isFetched))
      return <PartnerPage isLoading />;
    if (connection) {
      const askToDelete = () => {
        setLeaving(connection);
        sheet.current?.present();
      };
      return <ConnectedPartner connection={connection} onDelete={askToDelete} />;
    }
    if (upgrade.isRunning || (legacy.data?.status === StatusType.Confirmed && !upgrade.isDone)) {
      const name = legacy.data?.name?.trim() || t('HEADER');
      return (
        <LegacyPartner isUpgrading={upgrade.isRunning} onUpgrade={() => upgrade.upgradeLegacyPartner(name)} />
      );
    }
    const known = invitations.isError ? [] : (invitations.data?.invitations ?? []);
    const isReading = connections.isFetching || invitations.isFetching;
    return (
      <Invitation
        invitation={upgrade.invitation ?? known.find(({ isValid }) => isValid)}
        isReading={isReading}
        // A code may be over because her partner has used it: who follows her must be known first.
        endedInvitations={isReading || connections.isError ? [] : known.filter(({ isValid }) => !isValid)}
      />
    );
  };

  return (
    <>
      {renderConfirmationStages()}
      <DeletePartnerBottomSheet ref={sheet} isConfirmed connectionId={leaving?.id} />
    </>
  );
}

type InvitationProps = { invitation?: NewInvitation; isReading: boolean; endedInvitations: NewInvitation[] };

/** What is remembered of a code may have lapsed: the form opens with the newest, and keeps it until that is over. */
function Invitation({ invitation, isReading, endedInvitations }: InvitationProps) {
  const [isOpen, setOpen] = useState(false);
  if (!isOpen && !isReading) setOpen(true);
  return isOpen ? (
    <AddPartnerForm invitation={invitation} endedInvitations={endedInvitations} />
  ) : (
    <PartnerPage isLoading />
  );
}
