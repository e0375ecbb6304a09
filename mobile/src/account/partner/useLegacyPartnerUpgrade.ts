import {
  useCreatePartnerInvitationMutation,
  useDeletePartnerMutation,
} from '@mirvela/data/src/partner/partner';
import type { NewInvitation } from '@mirvela/data/src/partner/types';
import { Analytics, AnalyticsEvents } from '@mirvela/telemetry';
import { useState } from 'react';

/**
 * Ends the older pairing and makes a code in its place. It is over with the first step: if only the second one fails,
 * she makes the code by hand.
 */
export function useLegacyPartnerUpgrade() {
  const [stage, setStage] = useState<'before' | 'running' | 'over'>('before');
  const [invitation, setInvitation] = useState<NewInvitation>();
  const { mutateAsync: remove } = useDeletePartnerMutation();
  const { mutateAsync: create } = useCreatePartnerInvitationMutation();

  const upgradeLegacyPartner = async (mirvelaGivenName: string) => {
    let next: typeof stage = 'before';
    setStage('running');
    try {
      await remove();
      next = 'over';
      const { data } = await create({ mirvelaGivenName });
      setInvitation(data);
      Analytics.logEvent(AnalyticsEvents.PartnerSendRequest);
    } catch (failure) {
      // The whole of it holds her token.
      console.warn('[Partner]', (failure as Error).message);
    }
    setStage(next);
  };

  return { isRunning: stage === 'running', isDone: stage === 'over', invitation, upgradeLegacyPartner };
}
