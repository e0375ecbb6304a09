const config = require('expo/metro-config').getDefaultConfig(__dirname);
// Without its own version a flavour would come out of another one's cache.
config.cacheVersion = `${process.env.EXPO_PUBLIC_FLAVOUR}`;
config.resolver.assetExts.push('woff2');
module.exports = config;
