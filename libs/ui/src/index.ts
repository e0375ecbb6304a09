export * from './artwork/index';
export * from './assets/images/index';
export * from './icons/index';
export * from './theme/index';
