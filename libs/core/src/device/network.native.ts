import * as Network from 'expo-network';

/** Reports whether the device has a network connection, and notifies subscribers when that changes. */
export const network = {
  isOnline: async () => (await Network.getNetworkStateAsync()).isConnected !== false,
  /** A device can be connected to a network that has no internet access. */
  async isInternetReachable() {
    const { isConnected, isInternetReachable } = await Network.getNetworkStateAsync();
    return Boolean(isConnected && isInternetReachable);
  },
  subscribe(handler: (isOnline: boolean) => void) {
    const subscription = Network.addNetworkStateListener((state) => handler(state.isConnected !== false));
    return () => subscription.remove();
  },
};
