/** Turns `import()` into `require`: Jest runs the compiled code as scripts, which can't import at run time. */
const importByRequire = ({ template }) => {
  const build = template.expression('Promise.resolve().then(() => require(MODULE))');
  return {
    visitor: {
      Import({ parentPath }) {
        parentPath.replaceWith(build({ MODULE: parentPath.node.arguments[0] }));
      },
    },
  };
};

module.exports = function (api) {
  return {
    presets: ['babel-preset-expo'],
    // The app's bundler runs the React Compiler by itself; this makes the tests run it too.
    plugins: api.env('test') ? ['babel-plugin-react-compiler', importByRequire] : [],
  };
};
