const { withAppDelegate, withMainActivity } = require('expo/config-plugins');

const replaceInTemplate = require('./replaceInTemplate');

/** The name under which `app/shell/entry.ts` registers the root component, in every edition. */
const COMPONENT = 'Kalyra';

const replaceName = (found) => (project) => {
  project.modResults.contents = replaceInTemplate(project.modResults.contents, found, found.replace('main', COMPONENT));
  return project;
};

/** Makes the native projects open the root component under that name. */
module.exports = (config) =>
  withAppDelegate(
    withMainActivity(config, replaceName('getMainComponentName(): String = "main"')),
    replaceName('withModuleName: "main"'),
  );
