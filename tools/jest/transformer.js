const { createTransformer } = require('babel-jest').default;

/** babel-jest would transform a file anew for each configuration of Jest, though only Babel's options matter to it. */
module.exports = {
  createTransformer(options) {
    const transformer = createTransformer(options);
    return {
      ...transformer,
      getCacheKey: (text, path, about) => transformer.getCacheKey(text, path, { ...about, configString: '' }),
    };
  },
};
