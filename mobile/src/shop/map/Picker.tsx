/*
 * Lets the user choose an address by moving a map under a fixed pin, by searching for a place or
 * by jumping to the current position. Accepting reads the center of the map, looks up its address
 * and opens a confirmation, and only then does the parent receive the result. The parent owns
 * `isMoved`, and this component reports moves to it through `onMoved`. The counter `asked` is
 * shared by the handlers: it goes up whenever the point may change, so that a late address for an
 * earlier point is dropped.
 */
import { showToast } from '@mirvela/core';
import { type GeoAddress, useAddressFromGeocodingMutation } from '@mirvela/data/src/shop/geocoding';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Button } from '@mirvela/ui/src/basics/Button';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Spinner } from '@mirvela/ui/src/basics/Spinner';
import { Header } from '@mirvela/ui/src/header/Header';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { SearchInput, type SearchInputHandle } from '@mirvela/ui/src/inputs/SearchInput';
import { AboveKeyboard } from '@mirvela/ui/src/overlay/AboveKeyboard';
import { BottomBar } from '@mirvela/ui/src/overlay/BottomBar';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { MaxTextScale } from '@mirvela/ui/src/theme/MaxTextScale';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { Waiting } from '../product/Waiting';
import { ConfirmDialog, type ConfirmDialogHandle } from './ConfirmDialog';
import { ADDRESS_ZOOM, START_POINT, START_ZOOM } from './constants';
import { GeoLocation } from './GeoLocation';
import { Map } from './Map';
import type { MapCenter, MapHandle, MapPoint, MapProps } from './mapProps';
import { PermissionDialog, type PermissionDialogHandle } from './PermissionDialog';
import { Pin } from './Pin';
import { SearchList } from './SearchList';
import { useDebouncedFlag } from './useDebouncedFlag';

/** Larger, the panel would cover the pin on a small phone. */
const MOST_TEXT_SCALE = 1.3;

/**
 * The address and the coordinates in one flat object. `accept` spreads the coordinates last, so
 * they win over address fields of the same name.
 */
export type PickedLocation = GeoAddress & MapCenter;

type Props = Pick<MapProps, 'initialZoom' | 'children'> & {
  /**
   * If given, the map starts here, and neither the permission nor the current position is asked
   * for on load.
   */
  defaultCords?: MapPoint;
  /** Only then can she accept the point. */
  isMoved: boolean;
  /**
   * Called after a position lookup and when the map is released, but not when it is first pressed.
   */
  onMoved: () => void;
  onClose: () => void;
  onPick: (picked: PickedLocation) => void;
};

/** The map beneath its pin, and what she finds and accepts a point with. */
export function Picker({ defaultCords, isMoved, onMoved, onClose, onPick, ...mapProps }: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.CHOOSE_ADDRESS_MODAL',
  });
  const { tokens } = useTheme();
  const styles = stylesOf(tokens);
  const lifted = useElevation();
  const map = useRef<MapHandle>(null);
  const permission = useRef<PermissionDialogHandle>(null);
  const confirm = useRef<ConfirmDialogHandle>(null);
  const searchBox = useRef<SearchInputHandle>(null);
  // 1 while the map is held, otherwise 0. As a shared value, it can change without rendering this
  // whole component again.
  const held = useSharedValue(0);
  // The position button, the accept button and the search results wait for this, because they all
  // need a working map.
  const [isLoaded, setLoaded] = useState(false);
  // Both changes arrive 200 ms late, and a new one cancels the one before. If a lookup takes 120
  // ms, its `true` is cancelled and the spinner never shows.
  const [isBusy, setBusy] = useDebouncedFlag();
  // While this holds text, a white cover hides the map and the pin, and the results replace the
  // position button.
  const [search, setSearch] = useState('');
  /** Counts what makes an address that is on its way one of another point. */
  const asked = useRef(0);
  const { mutate: readAddress } = useAddressFromGeocodingMutation();

  // The counter goes up before the wait, so an address already on its way is dropped at once, not
  // only when the position arrives. There is no `catch`, because the map handle promises that this
  // call never rejects.
  const findHer = async () => {
    asked.current += 1;
    await map.current?.goToCurrentLocation();
    onMoved();
  };

  // Runs when the map has loaded. Without a given point, it goes to the current position, or asks
  // for permission first.
  const begin = async () => {
    setLoaded(true);
    if (defaultCords) return;
    setBusy(true);
    // A failed check counts as a missing permission, so the dialog opens. Opening it isn't
    // awaited: the busy flag is cleared while the dialog waits for an answer, and its callback
    // then starts the lookup.
    if (await GeoLocation.checkPermission().catch(() => false)) await findHer();
    else permission.current?.open((accepted) => (accepted ? findHer() : undefined));
    setBusy(false);
  };

  const findHerAgain = async () => {
    setBusy(true);
    await findHer();
    setBusy(false);
  };

  // Raises the counter too, so that an address requested for the previous point can't open the
  // confirmation after the map has gone to the chosen place.
  const goTo = (point: MapCenter) => {
    asked.current += 1;
    Keyboard.dismiss();
    searchBox.current?.setValue('');
    map.current?.center(point);
    map.current?.zoom(ADDRESS_ZOOM);
  };

  // Each call remembers its own number and compares it when the address arrives. For example,
  // accepting sets the counter to 4 and a touch on the map makes it 5, so the answer for 4 opens
  // nothing. A second press on the button replaces the first in the same way.
  const accept = async () => {
    asked.current += 1;
    const mine = asked.current;
    const point = await map.current?.getMapCenter();
    // The center is undefined until the map has loaded, and then nothing is requested.
    if (!point) return;
    // It stays there, though it may still glide, or a position be on its way.
    map.current?.center(point);
    readAddress(
      { lat: String(point.lat), lng: String(point.lng) },
      {
        onSuccess({ data }) {
          // `onPick` gets the same `point` that was looked up, not a new reading of the map, so
          // the address and the coordinates belong together.
          if (mine === asked.current) confirm.current?.open(data, () => onPick({ ...data, ...point }));
        },
      },
    );
  };

  return (
    <>
      <Map
        initialZoom={START_ZOOM}
        {...mapProps}
        ref={map}
        center={defaultCords ?? START_POINT}
        onLoad={begin}
        onFail={() => {
          // Nothing here works without it.
          showToast({ text: t('NO_MAP') });
          onClose();
        }}
        onHold={(isHeld) => {
          // Both the press and the release count, so touching the map is enough to drop a pending
          // address, even without dragging.
          asked.current += 1;
          held.set(isHeld ? 1 : 0);
          if (!isHeld) onMoved();
        }}
      />
      <Pin held={held} />
      {search !== '' && <View style={styles.cover} />}
      <AboveKeyboard>
        <View style={[styles.top, lifted]}>
          <Header
            title={t('NEW_ADDRESS')}
            hasBack={false}
            hasBanner={false}
            shadow={false}
            onClose={onClose}
          />
          <SearchInput
            ref={searchBox}
            size="small"
            placeholder={t('PLACEHOLDER')}
            containerStyle={styles.search}
            onChangeText={setSearch}
          />
        </View>
        <View style={styles.middle}>
          {search !== '' &&
            (isLoaded ? <SearchList query={search} mapRef={map} onSelect={goTo} /> : <Waiting />)}
          {search === '' && (
            <Button
              label={t('MY_LOCATION')}
              disabled={isBusy || !isLoaded}
              rightNode={
                isBusy ? (
                  <Spinner noPadding size={20} color={tokens.TEXT.LIGHTER} />
                ) : (
                  <Icon name="MyLocation" size={20} color={tokens.BACKGROUND.WHITE} />
                )
              }
              style={styles.myLocation}
              onPress={findHerAgain}
            />
          )}
        </View>
        <MaxTextScale value={MOST_TEXT_SCALE}>
          <BottomBar style={[styles.panel, lifted]}>
            <Text style={styles.title}>{t('FOOTER.TITLE')}</Text>
            <Text style={styles.description}>{t('FOOTER.DESCRIPTION')}</Text>
            <Button
              fullWidth
              label={t('FOOTER.ACCEPT_AND_CONTINUE')}
              // Nor can she accept a point that the places cover.
              disabled={!isMoved || !isLoaded || search !== ''}
              onPress={accept}
            />
          </BottomBar>
        </MaxTextScale>
      </AboveKeyboard>
      <PermissionDialog ref={permission} />
      <ConfirmDialog ref={confirm} />
    </>
  );
}

/**
 * `cover` has to stay opaque, since the map remains mounted beneath it. `box-none` on `middle`
 * lets touches beside the button pass through to the map.
 */
const stylesOf = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    top: { backgroundColor: BACKGROUND.CANVAS },
    search: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 12 },
    cover: { ...StyleSheet.absoluteFill, backgroundColor: BACKGROUND.WHITE },
    middle: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
    myLocation: { alignSelf: 'flex-end', gap: 6, margin: 20 },
    panel: {
      gap: 8,
      padding: PAGE.PADDING.HORIZONTAL,
      borderTopLeftRadius: 12,
      borderTopRightRadius: 12,
      backgroundColor: BACKGROUND.CANVAS,
    },
    title: { fontFamily: FONTS.PERSIAN.BOLD },
    description: { marginBottom: 4, fontSize: 12, lineHeight: 20 },
  }),
);
