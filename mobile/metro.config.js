const config = require('expo/metro-config').getDefaultConfig(__dirname);
// Without its own version a flavour would come out of another one's cache.
config.cacheVersion = `${process.env.EXPO_PUBLIC_FLAVOUR}`;
module.exports = config;
