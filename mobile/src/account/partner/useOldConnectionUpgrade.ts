import {
  useCreatePartnerInvitationMutation,
  useDeletePartnerMutation,
} from '@mirvela/data/src/partner/partner';
import type { Invitation } from '@mirvela/data/src/partner/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';

/**
 * Deletes the connection from the old pairing system, then creates an invitation code. If only the second request
 * fails, `isDone` still becomes true, because the old connection no longer exists. The user can then create the code in
 * the form.
 */
export function useOldConnectionUpgrade() {
  const [upgradeStage, setUpgradeStage] = useState<'notStarted' | 'running' | 'done'>('notStarted');
  const [invitation, setInvitation] = useState<Invitation>();
  const { mutateAsync: deleteLegacyPartner } = useDeletePartnerMutation();
  const { mutateAsync: createInvitation } = useCreatePartnerInvitationMutation();

  const upgradeLegacyPartner = async (partnerName: string) => {
    let nextStage: typeof upgradeStage = 'notStarted';
    setUpgradeStage('running');
    try {
      await deleteLegacyPartner();
      nextStage = 'done';
      const { data } = await createInvitation({ mirvelaGivenName: partnerName });
      setInvitation(data);
      Analytics.logEvent(AnalyticsEvents.PartnerSendRequest);
    } catch (error) {
      // Don't log the complete error: it contains the user's access token.
      console.warn('[Partner]', (error as Error).message);
    }
    setUpgradeStage(nextStage);
  };

  return {
    isRunning: upgradeStage === 'running',
    isDone: upgradeStage === 'done',
    invitation,
    upgradeLegacyPartner,
  };
}
