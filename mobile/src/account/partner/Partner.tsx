import { StatusType } from '@mirvela/data/src/partner/enums';
import { usePartner, usePartnerConnections, usePartnerInvitations } from '@mirvela/data/src/partner/partner';
import type { Invitation, PartnerConnection } from '@mirvela/data/src/partner/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { useEffect, useRef, useState } from 'react';
import { AddPartnerForm } from './AddPartnerForm';
import { ConnectedPartner } from './ConnectedPartner';
import { DeletePartnerBottomSheet } from './DeletePartnerBottomSheet';
import { LegacyPartner } from './LegacyPartner';
import { PartnerPage } from './PartnerPage';
import { useOldConnectionUpgrade } from './useOldConnectionUpgrade';

export function Partner() {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'SCREENS.PARTNER' });
  const legacyPartnerQuery = usePartner();
  const connectionsQuery = usePartnerConnections();
  const invitationsQuery = usePartnerInvitations();
  const connectionUpgrade = useOldConnectionUpgrade();
  const deleteSheetRef = useRef<BottomSheetHandle>(null);
  // Keep the connection until the sheet has closed. The `connection` below may become undefined before that.
  const [connectionToDelete, setConnectionToDelete] = useState<PartnerConnection>();

  const connection = connectionsQuery.data?.connections?.[0];
  const isConnected = connection !== undefined;
  // Close the sheet when the connection no longer exists. The partner may have ended it, or the user's own request may
  // have succeeded although its response was lost.
  useEffect(() => {
    if (!isConnected) deleteSheetRef.current?.dismiss();
  }, [isConnected]);

  /** Renders the page for the current stage: inviting a partner, updating an old connection, or connected. */
  const renderConfirmationStages = () => {
    // `isFetched` is also true after an error, which has already shown a toast.
    if (![legacyPartnerQuery, connectionsQuery, invitationsQuery].every(({ isFetched }) => isFetched))
      return <PartnerPage isLoading />;
    if (connection) {
      const askToDelete = () => {
        setConnectionToDelete(connection);
        deleteSheetRef.current?.present();
      };
      return <ConnectedPartner connection={connection} onDelete={askToDelete} />;
    }
    if (
      connectionUpgrade.isRunning ||
      (legacyPartnerQuery.data?.status === StatusType.Confirmed && !connectionUpgrade.isDone)
    ) {
      const name = legacyPartnerQuery.data?.name?.trim() || t('HEADER');
      return (
        <LegacyPartner
          isUpgrading={connectionUpgrade.isRunning}
          onUpgrade={() => connectionUpgrade.upgradeLegacyPartner(name)}
        />
      );
    }
    const loadedInvitations = invitationsQuery.isError ? [] : (invitationsQuery.data?.invitations ?? []);
    const isRefetching = connectionsQuery.isFetching || invitationsQuery.isFetching;
    return (
      <InvitationForm
        invitation={connectionUpgrade.invitation ?? loadedInvitations.find(({ isValid }) => isValid)}
        isRefetching={isRefetching}
        // A code also becomes invalid when the partner accepts it. Wait for the latest connections, otherwise the form
        // would request a new partner although one has just connected.
        usedOrExpiredInvitations={
          isRefetching || connectionsQuery.isError ? [] : loadedInvitations.filter(({ isValid }) => !isValid)
        }
      />
    );
  };

  return (
    <>
      {renderConfirmationStages()}
      <DeletePartnerBottomSheet ref={deleteSheetRef} isConfirmed connectionId={connectionToDelete?.id} />
    </>
  );
}

type InvitationFormProps = {
  invitation?: Invitation;
  isRefetching: boolean;
  usedOrExpiredInvitations: Invitation[];
};

/** Cached invitations may have expired, so the form opens only after the refetch. Later refetches don't close it. */
function InvitationForm({ invitation, isRefetching, usedOrExpiredInvitations }: InvitationFormProps) {
  const [isFormOpen, setFormOpen] = useState(false);
  if (!isFormOpen && !isRefetching) setFormOpen(true);
  return isFormOpen ? (
    <AddPartnerForm invitation={invitation} usedOrExpiredInvitations={usedOrExpiredInvitations} />
  ) : (
    <PartnerPage isLoading />
  );
}
