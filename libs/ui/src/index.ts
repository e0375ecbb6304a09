export * from './artwork/index';
export * from './assets/images/index';
export * from './icons/index';
export * from './overlay/index';
export * from './select/index';
export * from './sheets/index';
export * from './theme/index';
export * from './toast/index';
