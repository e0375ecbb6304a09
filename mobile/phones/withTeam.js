const { IOSConfig } = require('expo/config-plugins');

/**
 * Names who signs the iPhone's app: its project is made anew each time. It is no setting of the app's (`appleTeamId`), for
 * then only scripts that were made with it would reach the app.
 */
module.exports = function withTeam(config) {
  return IOSConfig.DevelopmentTeam.withDevelopmentTeam(config, { appleTeamId: process.env.APPLE_TEAM });
};
