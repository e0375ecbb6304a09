const config = require('expo/metro-config').getDefaultConfig(__dirname);
// The values of the settings stand in the cached files: a build must not find those of another one.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());
config.resolver.assetExts.push('woff2');
module.exports = config;
