import { APP, isIos, isPWAInstalled, isWeb } from '@mirvela/core';
import {
  authSelector,
  FetchApiError,
  setCallbackUrl,
  store,
  updateAuth,
  useAppSelector,
  useHeaderBannerQuery,
  useHomeQuery,
  useMetadataQuery,
  useProfileQuery,
  useTempTokenAuthenticateMutation,
  useUserExperiments,
  useVersionUpdateQuery,
} from '@mirvela/data';
import { convertPathToComponent, InitialRouteName, PAGES, type PageName } from '@mirvela/navigation';
import { Logo, Text, Typo, useTheme } from '@mirvela/ui';
import { Spinner } from '@mirvela/ui/src/basics';
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { getLaunchPath, takeLaunchToken } from './launch';
import { isSignInScreen } from './session';

const NO_WAY_BACK: string[] = [PAGES.NO_INTERNET.COMPONENT, PAGES.UPDATE.COMPONENT];

/** Keeps the screen that was asked for until after the sign-in. */
async function keepWantedScreen() {
  const path = await getLaunchPath();
  const wanted = path ? convertPathToComponent(path) : undefined;
  if (isSignInScreen(wanted?.component)) return;
  store.dispatch(setCallbackUrl(wanted && NO_WAY_BACK.includes(wanted.component) ? undefined : wanted));
}

type Props = { onEnd: (screen: PageName | typeof InitialRouteName.Initialized, message?: string) => void };

/** Shows the brand while it finds out on which screen the app opens. */
export function Splash({ onEnd }: Props) {
  const { tokens } = useTheme();
  const { access } = useAppSelector(authSelector);
  const signedIn = Boolean(access);

  const version = useVersionUpdateQuery(!isWeb, true);
  const checked = isWeb || version.isSuccess;
  const forced = checked && version.data?.isForce === true;
  const loads = checked && !forced && signedIn;

  const home = useHomeQuery(loads, true);
  const profile = useProfileQuery(loads, true);
  const metadata = useMetadataQuery(loads, true);
  const banner = useHeaderBannerQuery(loads, true);
  const experiments = useUserExperiments(loads, true);
  const { mutateAsync: signInByToken } = useTempTokenAuthenticateMutation();

  const needed = loads ? [home, profile, metadata] : [];
  // A refused session isn't a failure: it empties the store, and the sign-in opens.
  const failed = [version, ...needed].filter(
    (query) => query.isError && query.error.code !== FetchApiError.Unauthorized,
  );
  const failure = failed.length
    ? (failed.find(({ error }) => error.message)?.error.message ?? '')
    : undefined;
  const settled = banner.isFetched && experiments.isFetched;
  const loaded = loads && settled && needed.every((query) => query.isSuccess);

  const end = useEffectEvent(onEnd);
  const startSignedOut = useEffectEvent(async () => {
    const tempToken = await takeLaunchToken();
    try {
      if (tempToken) {
        const { data } = await signInByToken({ tempToken });
        store.dispatch(updateAuth(data));
        return;
      }
    } catch {}
    await keepWantedScreen();
    end(isIos && !isPWAInstalled ? PAGES.ADD_TO_HOME_SCREEN.COMPONENT : PAGES.JOIN.COMPONENT);
  });

  useEffect(() => {
    if (forced) end(PAGES.UPDATE.COMPONENT);
    else if (failure !== undefined) end(PAGES.NO_INTERNET.COMPONENT, failure);
    else if (loaded) end(InitialRouteName.Initialized);
  }, [forced, failure, loaded]);

  useEffect(() => {
    if (checked && !forced && !signedIn) startSignedOut();
  }, [checked, forced, signedIn]);

  const white = tokens.BACKGROUND.WHITE;
  return (
    <View style={[styles.page, { backgroundColor: tokens.PRIMARY.REGULAR }]}>
      <View style={styles.brand}>
        <Typo size={133} color={white} />
        <Logo width={67} color={white} />
      </View>
      <View style={styles.foot}>
        <Spinner size={50} />
        <Text style={[styles.version, { color: white }]}>{APP.version}</Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  brand: { flexDirection: 'row', alignItems: 'center', gap: 14 },
  foot: { position: 'absolute', bottom: 48, alignItems: 'center', gap: 32 },
  version: { fontSize: 12, textAlign: 'center' },
});
