import { BottomSheetProvider } from '@mirvela/ui/src/overlay/hosts';
import { ThemeProvider } from '@mirvela/ui/src/theme/ThemeProvider';
import { StyleSheet, View } from 'react-native';
import { Map } from '../shop/map/Map';
import { Marker } from '../shop/map/Marker';
import { Board } from './Board';

const DOOR = { lat: 35.76012, lng: 51.41005 };

/** A marker on a map. */
export default function Part() {
  return (
    <ThemeProvider>
      <BottomSheetProvider>
        <Board title="map">
          <View style={styles.map}>
            <Map center={DOOR} initialZoom={14}>
              <Marker {...DOOR} />
            </Map>
          </View>
        </Board>
      </BottomSheetProvider>
    </ThemeProvider>
  );
}

const styles = StyleSheet.create({ map: { height: 400 } });
