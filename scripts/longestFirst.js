const { default: Sequencer } = require('@jest/test-sequencer');

/** The longest journeys. Without former times Jest begins with the largest files, and these would run alone at the end. */
const LONGEST = /e2e\/(tour\/tour|across|patientForms|sharedForms|expertise|identity|interrupted|unreadNumbers)\.test/;

module.exports = class LongestFirst extends Sequencer {
  sort(tests) {
    const sorted = super.sort(tests);
    return [...sorted.filter(({ path }) => LONGEST.test(path)), ...sorted.filter(({ path }) => !LONGEST.test(path))];
  }
};
