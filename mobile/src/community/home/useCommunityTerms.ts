import { useProfileQuery } from '@mirvela/data/src/account/profile';
import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { acceptTerms, hasAcceptedTerms } from './terms';

/** Whether she has agreed to the terms, and whether she is to be asked now. */
export function useCommunityTerms() {
  const accountId = useProfileQuery(false).data?.accountId;
  const [agreedBy, setAgreedBy] = useState<number>();
  const [isModalOpen, setIsAsked] = useState(false);

  useFocusEffect(
    useCallback(() => {
      if (accountId === undefined) return;
      let isCurrent = true;
      // A storage that can't be read has nobody's word.
      hasAcceptedTerms(accountId)
        .catch(() => false)
        .then((agreed) => {
          if (!isCurrent) return;
          if (agreed) setAgreedBy(accountId);
          else setIsAsked(true);
        });
      return () => {
        isCurrent = false;
        setIsAsked(false);
      };
    }, [accountId]),
  );

  return {
    isAccepted: accountId !== undefined && agreedBy === accountId,
    isModalOpen,
    async accept() {
      if (accountId === undefined) return;
      try {
        await acceptTerms(accountId);
      } catch {
        // She can press again.
        return;
      }
      setIsAsked(false);
      setAgreedBy(accountId);
    },
  };
}
