import * as Network from 'expo-network';

/** Whether the device has a connection, and each change of it. */
export const network = {
  isOnline: async () => (await Network.getNetworkStateAsync()).isConnected !== false,
  /** Some networks have a connection and no way out. */
  async isInternetReachable() {
    const { isConnected, isInternetReachable } = await Network.getNetworkStateAsync();
    return Boolean(isConnected && isInternetReachable);
  },
  subscribe(handler: (online: boolean) => void) {
    const subscription = Network.addNetworkStateListener((state) => handler(state.isConnected !== false));
    return () => subscription.remove();
  },
};
