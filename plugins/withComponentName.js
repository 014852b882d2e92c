const { withAppDelegate, withMainActivity } = require('expo/config-plugins');

/** The name under which `app/shell/entry.ts` registers the root component, in every edition. */
const COMPONENT = 'Kalyra';

function replaceName(contents, found, name) {
  if (!contents.includes(found)) throw new Error(`The native template no longer holds ${found}`);
  return contents.replace(found, found.replace('main', name));
}

/** Makes the native projects open the root component under that name. */
module.exports = function withComponentName(config) {
  const android = withMainActivity(config, (project) => {
    project.modResults.contents = replaceName(
      project.modResults.contents,
      'getMainComponentName(): String = "main"',
      COMPONENT,
    );
    return project;
  });
  return withAppDelegate(android, (project) => {
    project.modResults.contents = replaceName(project.modResults.contents, 'withModuleName: "main"', COMPONENT);
    return project;
  });
};
