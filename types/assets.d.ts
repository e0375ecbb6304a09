declare module '*.ttf' {
  const asset: number;
  export default asset;
}
/** Only for the web build, which splits the font into subsets. The keys are the subset names of `FONT_SUBSETS`. */
declare module '*.woff2' {
  const subsetUrls: Record<string, string>;
  export default subsetUrls;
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
/** The URL of a web worker's script. Only the web build supports this import. */
declare module '*?worker&url' {
  const workerUrl: string;
  export default workerUrl;
}
/** The URL of a separate HTML page, for example for an iframe. Only the web build supports this import. */
declare module '*.html?url' {
  const pageUrl: string;
  export default pageUrl;
}
