import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { hasAcceptedTerms } from './terms';

/**
 * Returns whether the user has accepted the community terms, and whether the modal with the terms is open. The modal
 * closes when the user leaves the screen. It opens again the next time, until the user has accepted the terms.
 */
export function useCommunityTerms() {
  const accountId = useProfileQuery(false).data?.accountId;
  const [acceptedAccountId, setAcceptedAccountId] = useState<number>();
  const [isModalOpen, setIsModalOpen] = useState(false);

  useFocusEffect(
    useCallback(() => {
      if (accountId === undefined) return;
      let isEffectActive = true;
      // If the storage can't be read, ask the user again.
      hasAcceptedTerms(accountId)
        .catch(() => false)
        .then((hasAccepted) => {
          if (!isEffectActive) return;
          if (hasAccepted) setAcceptedAccountId(accountId);
          else setIsModalOpen(true);
        });
      return () => {
        isEffectActive = false;
        setIsModalOpen(false);
      };
    }, [accountId]),
  );

  return {
    isAccepted: accountId !== undefined && acceptedAccountId === accountId,
    isModalOpen,
    /** Call this after the modal has stored the user's consent. */
    handleAcceptance() {
      setIsModalOpen(false);
      setAcceptedAccountId(accountId);
    },
  };
}
