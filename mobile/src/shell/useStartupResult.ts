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
import { setScreenAfterSignIn } from '../common/screenAfterSignIn';
import { useStartupData } from '../common/useStartupData';
import { useWaitForOptionalData } from '../common/useWaitForOptionalData';
import { takeLaunchPath, takeLaunchToken } from './launch';
import type { StartupResult } from './startupStack';

type Load = { isError: boolean; isFetching: boolean; error: ParsedError };

/** A refused session isn't a failure: it empties the store, and the sign-in opens. */
const isRefused = ({ isError, error }: Load) => isError && error.code === FetchApiError.Unauthorized;

/** What went wrong before this start and is being asked for again isn't one either. */
const isFailure = (load: Load) => load.isError && !load.isFetching && !isRefused(load);

/** Loads what the app needs to open, and tells once on which screen it does. */
export function useStartupResult(onEnd: (outcome: StartupResult, message?: string) => void) {
  const isSignedIn = Boolean(useAppSelector(authSelector).access);

  const version = useVersionUpdateQuery(!isWeb, true);
  const isChecked = isWeb || version.isSuccess || isRefused(version);
  const isOutdated = version.data?.isForce === true;
  const loads = isChecked && !isOutdated && isSignedIn;

  const opening = useStartupData(loads, true);
  // These may fail.
  const extras = [
    useHeaderBannerQuery(loads, true),
    useUserExperiments(loads, true),
    useAdBannerQuery(loads, true),
  ];
  const isLoaded = useWaitForOptionalData(opening.isLoaded, extras);

  const failures = [version, ...(loads ? opening.queries : [])].filter(isFailure);
  const message = failures.map(({ error }) => error.message).find(Boolean);
  const hasFailed = failures.length > 0;

  const end = useEffectEvent(onEnd);
  useEffect(() => {
    if (isOutdated) end(PAGES.UPDATE.COMPONENT);
    else if (hasFailed) end(PAGES.NO_INTERNET.COMPONENT, message);
    else if (isLoaded) end(InitialRouteName.Initialized);
  }, [isOutdated, hasFailed, message, isLoaded]);

  const { mutateAsync: signInByToken } = useTempTokenAuthenticateMutation();
  const startSignedOut = useEffectEvent(async () => {
    const tempToken = await takeLaunchToken();
    const session = tempToken ? await signInByToken({ tempToken }).catch(() => undefined) : undefined;
    if (session?.data.access) return void store.dispatch(startSession(session.data));
    const path = await takeLaunchPath();
    setScreenAfterSignIn(path ? convertPathToComponent(path) : undefined);
    end(isIos && !isPWAInstalled ? PAGES.ADD_TO_HOME_SCREEN.COMPONENT : PAGES.JOIN.COMPONENT);
  });
  useEffect(() => {
    if (isChecked && !isOutdated && !isSignedIn) startSignedOut();
  }, [isChecked, isOutdated, isSignedIn]);
}
