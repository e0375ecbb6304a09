// What tells one native side from another when phones take scripts over the air. Releases that differ in their version
// alone share theirs, and "expo prebuild" writes scripts of its own into package.json.
module.exports = {
  sourceSkips: ['ExpoConfigVersions', 'PackageJsonScriptsAll'],
  ignorePaths: ['../package.json'],
};
