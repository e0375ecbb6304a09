import { StatusType } from '@mirvela/data/src/partner/enums';
import { usePartner, usePartnerConnections, usePartnerInvitations } from '@mirvela/data/src/partner/partner';
import type { PartnerConnection } from '@mirvela/data/src/partner/types';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Header } from '@mirvela/ui/src/header/Header';
import type { BottomSheetHandle } from '@mirvela/ui/src/overlay/BottomSheet';
import { Page } from '@mirvela/ui/src/page/Page';
import { useEffect, useRef, useState } from 'react';
import { AddPartnerForm } from './AddPartnerForm';
import { ConnectedPartner } from './ConnectedPartner';
import { DeletePartnerBottomSheet } from './DeletePartnerBottomSheet';
import { LegacyPartner } from './LegacyPartner';
import { useHeadingFocusAfterChange } from './useHeadingFocusAfterChange';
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

  const isLegacy =
    connectionUpgrade.isRunning ||
    (legacyPartnerQuery.data?.status === StatusType.Confirmed && !connectionUpgrade.isDone);

  const hasLoaded = [legacyPartnerQuery, connectionsQuery, invitationsQuery].every(
    // `isFetched` is also true after an error, which has already shown a toast.
    ({ isFetched }) => isFetched,
  );
  const isRefetching = connectionsQuery.isFetching || invitationsQuery.isFetching;
  // Cached invitations may have expired, so the form opens only after the refetch. Later refetches don't close it.
  const [wasFormOpen, setFormOpen] = useState(false);
  const isFormOpen = hasLoaded && !isConnected && !isLegacy && (wasFormOpen || !isRefetching);
  if (isFormOpen !== wasFormOpen) setFormOpen(isFormOpen);

  const isLoading = !hasLoaded || !(isConnected || isLegacy || isFormOpen);
  const stage = isConnected ? 'connected' : isLegacy ? 'legacy' : 'form';
  useHeadingFocusAfterChange(isLoading ? undefined : stage);

  /** Renders the content for the current stage: connected, updating an old connection, or inviting a partner. */
  const renderConfirmationStages = () => {
    if (connection) {
      const askToDelete = () => {
        setConnectionToDelete(connection);
        deleteSheetRef.current?.present();
      };
      return <ConnectedPartner connection={connection} onDelete={askToDelete} />;
    }
    if (isLegacy) {
      const name = legacyPartnerQuery.data?.name?.trim() || t('HEADER');
      return (
        <LegacyPartner
          isUpgrading={connectionUpgrade.isRunning}
          onUpgrade={() => connectionUpgrade.upgradeLegacyPartner(name)}
        />
      );
    }
    const loadedInvitations = invitationsQuery.isError ? [] : (invitationsQuery.data?.invitations ?? []);
    return (
      <AddPartnerForm
        invitation={connectionUpgrade.invitation ?? loadedInvitations.find(({ isValid }) => isValid)}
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
      <Page
        isLoading={isLoading}
        header={<Header title={t('HEADER')} />}
        hasHorizontalPadding={false}
        centered={false}
      >
        {renderConfirmationStages()}
      </Page>
      <DeletePartnerBottomSheet ref={deleteSheetRef} isConfirmed connectionId={connectionToDelete?.id} />
    </>
  );
}
