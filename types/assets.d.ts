declare module '*.ttf' {
  const asset: number;
  export default asset;
}
/** Only the web build takes this kind. It cuts the file into parts, and gives their addresses by name. */
declare module '*.woff2' {
  const addresses: Record<string, string>;
  export default addresses;
}
declare module '*.png' {
  const asset: number;
  export default asset;
}
declare module '*.jpg' {
  const asset: number;
  export default asset;
}
declare module '@tabler/icons-react-native/*' {
  import type { ComponentType } from 'react';

  const icon: ComponentType<{ size?: number; color?: string; strokeWidth?: number; fill?: string }>;
  export default icon;
}
/** A script that runs beside the page: only the web build has its address. */
declare module '*?worker&url' {
  const address: string;
  export default address;
}
/** A page beside the app's own: only the web build has its address. */
declare module '*.html?url' {
  const address: string;
  export default address;
}
