const config = require('expo/metro-config').getDefaultConfig(__dirname);
// Metro's cached files contain the values of these settings. If all builds had the same cache version, a build could
// reuse files that were compiled with other settings.
const settings = Object.entries(process.env).filter(([name]) => name.startsWith('EXPO_PUBLIC_'));
config.cacheVersion = JSON.stringify(settings.sort());
config.resolver.assetExts.push('woff2');
module.exports = config;
