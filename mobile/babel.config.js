// Replaces import() by require(), because Jest runs without the ES module loader that import() needs.
const replaceDynamicImports = ({ template }) => ({
  visitor: {
    CallExpression(path) {
      if (path.node.callee.type !== 'Import') return;
      const createRequireCall = template.expression('Promise.resolve().then(() => require(MODULE))');
      path.replaceWith(createRequireCall({ MODULE: path.node.arguments[0] }));
    },
  },
});

// Only for the phone apps and unit tests. The web build configures Babel in vite/plugins.mjs.
module.exports = (api) => ({
  presets: ['babel-preset-expo'],
  plugins: api.caller((caller) => caller?.bundler === 'jest') ? [replaceDynamicImports] : [],
});
