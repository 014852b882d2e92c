const { withAppDelegate, withMainActivity } = require('expo/config-plugins');

/** As `app/shell/entry.ts` registers it, in every edition. */
const COMPONENT = 'Kalyra';

function replaceName(contents, found, name) {
  if (!contents.includes(found)) throw new Error(`The native template no longer holds ${found}`);
  return contents.replace(found, found.replace('main', name));
}

/** The native projects open the root component under the name that the app registers. */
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
