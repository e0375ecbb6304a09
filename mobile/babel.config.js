// Jest runs without the module loader that import() needs.
const importByRequire = ({ template }) => ({
  visitor: {
    CallExpression(path) {
      if (path.node.callee.type !== 'Import') return;
      const load = template.expression('Promise.resolve().then(() => require(MODULE))');
      path.replaceWith(load({ MODULE: path.node.arguments[0] }));
    },
  },
});

// For phones and unit tests. The web app's compilers stand in vite/plugins.mjs.
module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  plugins: api.caller((caller) => caller?.bundler === 'jest') ? [importByRequire] : [],
});
