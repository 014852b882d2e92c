const { withMainActivity } = require('expo/config-plugins');

const replaceInTemplate = require('./replaceInTemplate');

const START = '    super.onCreate(null)\n  }\n';

const FRESH_START = `    // Android starts an ended app again with the intent that first opened it: an old notification, link or call.
    val isFromHistory = (intent.flags and android.content.Intent.FLAG_ACTIVITY_LAUNCHED_FROM_HISTORY) != 0
    if (savedInstanceState != null || isFromHistory) setIntent(android.content.Intent())
${START}
  override fun onNewIntent(intent: android.content.Intent) {
    // While the app starts, nobody listens to new links yet: it then looks for one in the activity's intent.
    setIntent(intent)
    super.onNewIntent(intent)
  }
`;

/** Makes Android open each notification and link once. */
module.exports = (config) =>
  withMainActivity(config, (project) => {
    project.modResults.contents = replaceInTemplate(project.modResults.contents, START, FRESH_START);
    return project;
  });
