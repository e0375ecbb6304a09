const { IOSConfig } = require('expo/config-plugins');

/**
 * Sets the Apple team that signs the iOS app. "expo prebuild" creates a new Xcode project, which has no team.
 *
 * Don't set `appleTeamId` in the app config instead. It would change the fingerprint, and then phones would only
 * accept updates that were built with the same APPLE_TEAM.
 */
module.exports = function withAppleTeam(config) {
  return IOSConfig.DevelopmentTeam.withDevelopmentTeam(config, { appleTeamId: process.env.APPLE_TEAM });
};
