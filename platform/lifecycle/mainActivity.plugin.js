const { withMainActivity } = require('expo/config-plugins');

const ROOT_NAME = /(getMainComponentName\(\): String = )"\w+"/;

/** Has the generated main activity ask for the root that `roots.ts` registers. */
module.exports = (config) =>
  withMainActivity(config, (project) => {
    const { contents } = project.modResults;
    if (!ROOT_NAME.test(contents))
      throw new Error('MainActivity names its root in a new way: adapt ROOT_NAME.');
    project.modResults.contents = contents.replace(ROOT_NAME, '$1"vorla"');
    return project;
  });
