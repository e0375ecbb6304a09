import { isIos, isPWAInstalled, isWeb } from '@mirvela/core';
import { useUserExperiments } from '@mirvela/data/src/account/experiments';
import { useTempTokenAuthenticateMutation } from '@mirvela/data/src/account/session';
import { FetchApiError, type ParsedError } from '@mirvela/data/src/errors/errors';
import { useAdBannerQuery, useHeaderBannerQuery } from '@mirvela/data/src/frame/banners';
import { startSession } from '@mirvela/data/src/store/slices';
import { authSelector, store, useAppSelector } from '@mirvela/data/src/store/store';
import { useVersionUpdateQuery } from '@mirvela/data/src/version/version';
import { convertPathToComponent, InitialRouteName, PAGES } from '@mirvela/navigation';
import { useEffect, useEffectEvent } from 'react';
import { setScreenToOpenAfterSignIn } from '../common/screenAfterSignIn';
import { useCanOpenApp } from '../common/useCanOpenApp';
import { useStartupData } from '../common/useStartupData';
import { consumeSignInToken, getLaunchPath } from './launch';
import type { StartupDestination } from './startupStack';

type QueryStatus = { isError: boolean; isFetching: boolean; error: ParsedError };

/**
 * Whether the server has rejected the user's session (401). That isn't a startup error: the app signs the user out and
 * opens the sign-in screen.
 */
const isSessionRejected = ({ isError, error }: QueryStatus) =>
  isError && error.code === FetchApiError.Unauthorized;

/** An error can still be cached from before a restart. While the query is fetching again, the error doesn't count. */
const hasFailed = (query: QueryStatus) => query.isError && !query.isFetching && !isSessionRejected(query);

/** Loads the data that the app needs to start, then calls `onEnd` with the first screen or with an error message. */
export function useStartup(onEnd: (result: StartupDestination, message?: string) => void) {
  const isSignedIn = Boolean(useAppSelector(authSelector).access);

  const versionQuery = useVersionUpdateQuery(!isWeb, true);
  const isVersionChecked = isWeb || versionQuery.isSuccess || isSessionRejected(versionQuery);
  const isOutdated = versionQuery.data?.isForce === true;
  const shouldLoadData = isVersionChecked && !isOutdated && isSignedIn;

  const startupData = useStartupData(shouldLoadData, true);
  // If these queries fail or take too long, the app opens without their data.
  const optionalQueries = [
    useHeaderBannerQuery(shouldLoadData, true),
    useUserExperiments(shouldLoadData, true),
    useAdBannerQuery(shouldLoadData, true),
  ];
  const canOpenApp = useCanOpenApp(startupData.isLoaded, optionalQueries);

  const failedQueries = [versionQuery, ...(shouldLoadData ? startupData.queries : [])].filter(hasFailed);
  const errorMessage = failedQueries.map(({ error }) => error.message).find(Boolean);
  const hasError = failedQueries.length > 0;

  const handleEnd = useEffectEvent(onEnd);
  useEffect(() => {
    if (isOutdated) handleEnd(PAGES.UPDATE.COMPONENT);
    else if (hasError) handleEnd(PAGES.NO_INTERNET.COMPONENT, errorMessage);
    else if (canOpenApp) handleEnd(InitialRouteName.Initialized);
  }, [isOutdated, hasError, errorMessage, canOpenApp]);

  const { mutateAsync: signInByToken } = useTempTokenAuthenticateMutation();
  const handleSignedOutStart = useEffectEvent(async () => {
    const tempToken = await consumeSignInToken();
    const session = tempToken ? await signInByToken({ tempToken }).catch(() => undefined) : undefined;
    if (session?.data.access) return void store.dispatch(startSession(session.data));
    const launchPath = await getLaunchPath();
    setScreenToOpenAfterSignIn(launchPath ? convertPathToComponent(launchPath) : undefined);
    handleEnd(isIos && !isPWAInstalled ? PAGES.ADD_TO_HOME_SCREEN.COMPONENT : PAGES.JOIN.COMPONENT);
  });
  useEffect(() => {
    if (isVersionChecked && !isOutdated && !isSignedIn) handleSignedOutStart();
  }, [isVersionChecked, isOutdated, isSignedIn]);
}
