/*
 * Lets the user pick a location by moving a map beneath a fixed pin. After the map has loaded, it
 * either keeps the given center or tries to move to the user's position, asking through a dialog
 * if the permission is missing. Confirming reads the map's center, requests its address and shows
 * that in a second dialog, and only accepting there calls `onPick`. Moves, searches and
 * confirmations share a counter, which discards addresses that arrive too late.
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
import { MaxTextScaleContext } from '@mirvela/ui/src/theme/MaxTextScaleContext';
import { Text } from '@mirvela/ui/src/theme/Text';
import { themed } from '@mirvela/ui/src/theme/themed';
import { useElevation } from '@mirvela/ui/src/theme/useElevation';
import { useTheme } from '@mirvela/ui/src/theme/useTheme';
import { useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { CenteredSpinner } from '../product/CenteredSpinner';
import { ConfirmDialog, type ConfirmDialogHandle } from './ConfirmDialog';
import { FALLBACK_MAP_CENTER, FALLBACK_MAP_ZOOM, KNOWN_LOCATION_ZOOM } from './constants';
import { GeoLocation } from './GeoLocation';
import { Map } from './Map';
import type { MapHandle, MapPoint, MapProps, NumericMapPoint } from './mapProps';
import { PermissionDialog, type PermissionDialogHandle } from './PermissionDialog';
import { Pin } from './Pin';
import { SearchList } from './SearchList';
import { useDebouncedFlag } from './useDebouncedFlag';

/** With larger text, the panel at the bottom would cover the pin on a small phone. */
const MAX_TEXT_SCALE = 1.3;

/**
 * The address that the server found, together with the exact point that was under the pin.
 */
export type PickedLocation = GeoAddress & NumericMapPoint;

/**
 * A given `initialZoom` replaces the fallback zoom, because these props are spread after it.
 */
type Props = Pick<MapProps, 'initialZoom' | 'children'> & {
  /** The coordinates of the map's initial center. */
  defaultCords?: MapPoint;
  /** Whether the user has moved the map or requested the current position. Only then can a location be confirmed. */
  hasChosenPoint: boolean;
  /**
   * Called when a touch on the map ends and after an attempt to go to the user's position. The
   * parent is expected to answer by setting `hasChosenPoint`, which enables the confirm button.
   */
  onPointChosen: () => void;
  onClose: () => void;
  onPick: (location: PickedLocation) => void;
};

/** A map with a pin in its center. The user moves the map until the pin is at the right location, and confirms it. */
export function LocationPicker({
  defaultCords: initialCenter,
  hasChosenPoint,
  onPointChosen,
  onClose,
  onPick,
  ...mapProps
}: Props) {
  const { t } = useLanguage(Namespace.Mobile, {
    keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.CHOOSE_ADDRESS_MODAL',
  });
  const { tokens } = useTheme();
  const styles = getStyles(tokens);
  const shadowStyle = useElevation();
  const mapRef = useRef<MapHandle>(null);
  const permissionDialog = useRef<PermissionDialogHandle>(null);
  const confirmDialog = useRef<ConfirmDialogHandle>(null);
  const searchInput = useRef<SearchInputHandle>(null);
  // A shared value, so that pressing the map can animate the pin without rendering this whole
  // component again.
  const isMapPressed = useSharedValue(false);
  const [isLoaded, setLoaded] = useState(false);
  const [isLocating, setLocating] = useDebouncedFlag();
  // Any text here switches the screen to searching: the map is covered, the results replace the
  // location button, and confirming is disabled.
  const [searchText, setSearchText] = useState('');
  /** Increases whenever the point under the pin may change. An address requested before the last change is ignored. */
  const pointChangeCount = useRef(0);
  const { mutate: fetchAddress } = useAddressFromGeocodingMutation();

  // The counter increases before the wait, so an address requested earlier is already outdated
  // while the position is being determined. `goToCurrentLocation` logs a failure instead of
  // throwing it, so `onPointChosen` also runs if no position was found.
  const moveToUserLocation = async () => {
    pointChangeCount.current += 1;
    await mapRef.current?.goToCurrentLocation();
    onPointChosen();
  };

  // A given center is kept, and the user isn't asked for a permission.
  const handleMapLoad = async () => {
    setLoaded(true);
    if (initialCenter) return;
    setLocating(true);
    // A failed check counts as a missing permission. The dialog's callback returns the promise of
    // the move, so the dialog can stay busy until the move ends. `open` itself doesn't wait for
    // the answer, so the flag below is cleared right after it.
    if (await GeoLocation.checkPermission().catch(() => false)) await moveToUserLocation();
    else permissionDialog.current?.open((accepted) => (accepted ? moveToUserLocation() : undefined));
    setLocating(false);
  };

  // Skips the explaining dialog, because the user has just asked for their position. `GeoLocation`
  // requests the system's permission itself if necessary.
  const handleMyLocationPress = async () => {
    setLocating(true);
    await moveToUserLocation();
    setLocating(false);
  };

  // Clears the search so that the map is visible again, then moves to the result.
  const moveToSearchResult = (point: NumericMapPoint) => {
    pointChangeCount.current += 1;
    Keyboard.dismiss();
    searchInput.current?.setValue('');
    // `center` also counts as a move inside `Map`, so a device position that is still being
    // requested can't pull the map away from this result.
    mapRef.current?.center(point);
    mapRef.current?.zoom(KNOWN_LOCATION_ZOOM);
  };

  // For example, the counter goes from 4 to 5 and 5 is remembered. If the user touches the map
  // before the address arrives, pressing makes it 6 and releasing makes it 7, so the address is
  // dropped. Confirming again has the same effect, so only the latest request can open the dialog.
  const confirmPoint = async () => {
    pointChangeCount.current += 1;
    // Remembered before the center is read, because reading it is asynchronous and a touch during
    // that time must count as well.
    const changeCountAtRequest = pointChangeCount.current;
    const point = await mapRef.current?.getMapCenter();
    if (!point) return;
    // Keep the map at this point. It may still be gliding, or a requested device position could move it later.
    mapRef.current?.center(point);
    fetchAddress(
      { lat: String(point.lat), lng: String(point.lng) },
      {
        // `point` is spread last, so the picked coordinates win over any in the address that have
        // the same names.
        onSuccess({ data }) {
          if (changeCountAtRequest === pointChangeCount.current)
            confirmDialog.current?.open(data, () => onPick({ ...data, ...point }));
        },
      },
    );
  };

  return (
    <>
      <Map
        initialZoom={FALLBACK_MAP_ZOOM}
        {...mapProps}
        ref={mapRef}
        center={initialCenter ?? FALLBACK_MAP_CENTER}
        onLoad={handleMapLoad}
        onError={() => {
          // Without a map, the user can't pick a location.
          showToast({ text: t('NO_MAP') });
          onClose();
        }}
        onMapPressedChange={(isPressed) => {
          // Pressing and releasing both count, so an address requested before or during a touch is
          // outdated. Only the release reports a chosen point.
          pointChangeCount.current += 1;
          isMapPressed.set(isPressed);
          if (!isPressed) onPointChosen();
        }}
      />
      <Pin isMapPressed={isMapPressed} />
      {searchText !== '' && <View style={styles.mapCover} />}
      <AboveKeyboard>
        <View style={[styles.header, shadowStyle]}>
          <Header
            title={t('NEW_ADDRESS')}
            hasBack={false}
            hasBanner={false}
            shadow={false}
            onClose={onClose}
          />
          <SearchInput
            ref={searchInput}
            size="small"
            placeholder={t('PLACEHOLDER')}
            containerStyle={styles.search}
            onChangeText={setSearchText}
          />
        </View>
        <View style={styles.content}>
          {searchText !== '' &&
            (isLoaded ? (
              <SearchList query={searchText} mapRef={mapRef} onSelect={moveToSearchResult} />
            ) : (
              <CenteredSpinner />
            ))}
          {searchText === '' && (
            <Button
              label={t('MY_LOCATION')}
              disabled={isLocating || !isLoaded}
              rightNode={
                isLocating ? (
                  <Spinner hasNoMargin size={20} color={tokens.TEXT.LIGHTER} />
                ) : (
                  <Icon name="MyLocation" size={20} color={tokens.BACKGROUND.WHITE} />
                )
              }
              style={styles.myLocation}
              onPress={handleMyLocationPress}
            />
          )}
        </View>
        <MaxTextScaleContext value={MAX_TEXT_SCALE}>
          <BottomBar style={[styles.panel, shadowStyle]}>
            <Text style={styles.title}>{t('FOOTER.TITLE')}</Text>
            <Text style={styles.description}>{t('FOOTER.DESCRIPTION')}</Text>
            <Button
              fullWidth
              label={t('FOOTER.ACCEPT_AND_CONTINUE')}
              // While search results cover the map, the user can't see which location the button would confirm.
              disabled={!hasChosenPoint || !isLoaded || searchText !== ''}
              onPress={confirmPoint}
            />
          </BottomBar>
        </MaxTextScaleContext>
      </AboveKeyboard>
      <PermissionDialog ref={permissionDialog} />
      <ConfirmDialog ref={confirmDialog} />
    </>
  );
}

/**
 * `box-none` lets touches in the empty middle area through to the map beneath, while the button
 * and the results in it still receive theirs.
 */
const getStyles = themed(({ BACKGROUND }) =>
  StyleSheet.create({
    header: { backgroundColor: BACKGROUND.CANVAS },
    search: { paddingHorizontal: PAGE.PADDING.HORIZONTAL, paddingBottom: 12 },
    mapCover: { ...StyleSheet.absoluteFill, backgroundColor: BACKGROUND.WHITE },
    content: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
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
