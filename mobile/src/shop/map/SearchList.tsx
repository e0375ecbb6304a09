/*
 * Shows the places that match the typed text and hands the pressed one back as a point. Two
 * effects follow `query`: one passes the text on after a pause, the other reads the current center
 * of the map. Their results feed the same request, whose answer decides between the spinner, the
 * empty state and the rows.
 */
import { useGeocodingListFromAddressQuery } from '@mirvela/data/src/shop/geocoding';
import { Namespace, useLanguage } from '@mirvela/i18n';
import { Divider } from '@mirvela/ui/src/basics/Divider';
import { EmptyState } from '@mirvela/ui/src/basics/EmptyState';
import { Press } from '@mirvela/ui/src/basics/Press';
import { PAGE } from '@mirvela/ui/src/basics/page';
import { Icon } from '@mirvela/ui/src/icons/Icon';
import { FONTS } from '@mirvela/ui/src/theme/fonts';
import { Text } from '@mirvela/ui/src/theme/Text';
import { Fragment, type RefObject, useEffect, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { CenteredSpinner } from '../product/CenteredSpinner';
import type { MapHandle, NumericMapPoint } from './mapProps';

/**
 * Typing a letter at 0 ms and another at 150 ms searches once, for both letters, at 350 ms.
 */
const SEARCH_DELAY_MS = 200;

type Props = {
  query: string;
  /**
   * Receives numbers, with `location.y` as the latitude and `location.x` as the longitude.
   */
  onSelect: (point: NumericMapPoint) => void;
  mapRef: RefObject<MapHandle | null>;
};

/** Searches places by name. The request contains the center of the map, so that nearby places come first. */
export function SearchList({ query, onSelect, mapRef }: Props) {
  const { t } = useLanguage(Namespace.Mobile, { keyPrefix: 'COMPONENTS.MODALS.CHOOSE_ADDRESS.SEARCH_LIST' });
  // The list is mounted when the user types the first character. Search for it without a delay.
  const [debouncedQuery, setDebouncedQuery] = useState(query);
  const [mapCenter, setMapCenter] = useState({ lat: '', lng: '' });

  // The cleanup cancels the waiting timer on each new text and on unmount, so only text that stays
  // unchanged for the whole delay is searched.
  useEffect(() => {
    const timer = setTimeout(() => setDebouncedQuery(query), SEARCH_DELAY_MS);
    return () => clearTimeout(timer);
  }, [query]);

  // Reading the center is asynchronous. The cleanup clears `isLatest`, so a slow answer for an
  // older text can't replace a newer center.
  useEffect(() => {
    let isLatest = Boolean(query);
    mapRef.current?.getMapCenter().then((center) => {
      if (center && isLatest) setMapCenter({ lat: String(center.lat), lng: String(center.lng) });
    });
    return () => {
      isLatest = false;
    };
  }, [query, mapRef]);

  const { data, isError } = useGeocodingListFromAddressQuery(debouncedQuery, mapCenter.lat, mapCenter.lng);
  const items = data?.items ?? [];

  // The spinner shows only while there is neither data nor an error. After a failure without data,
  // `items` is empty and the empty state appears.
  if (!data && !isError) return <CenteredSpinner />;
  // With `handled`, the first tap on a row selects the place even while the keyboard is open,
  // instead of only closing the keyboard.
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.list} contentContainerStyle={styles.rows}>
      {items.length === 0 && <EmptyState size="small" text={t('EMPTY_RESULT')} />}
      {items.map(({ title, neighbourhood, location }, index) => (
        <Fragment key={`${title} ${location.x} ${location.y}`}>
          {index > 0 && <Divider />}
          <Press
            fadeOnPress
            role="button"
            style={styles.row}
            onPress={() => onSelect({ lat: location.y, lng: location.x })}
          >
            <Icon name="Location" size={20} />
            <Text style={styles.title}>
              {title}
              {neighbourhood ? <Text style={styles.neighbourhood}>{`، ${neighbourhood}`}</Text> : null}
            </Text>
          </Press>
        </Fragment>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  rows: { flexGrow: 1, paddingHorizontal: PAGE.PADDING.HORIZONTAL },
  row: { flexDirection: 'row-reverse', alignItems: 'center', gap: 8, minHeight: 48, paddingVertical: 12 },
  title: { flexShrink: 1, fontFamily: FONTS.PERSIAN.MEDIUM, fontSize: 12 },
  neighbourhood: { fontFamily: FONTS.PERSIAN.REGULAR },
});
