export * from './artwork/index';
export * from './assets/images/index';
