const { withGradleProperties } = require('expo/config-plugins');

const LIMIT = { type: 'property', key: 'AsyncStorage_db_size_in_MB', value: '200' };

/** Raises the limit of Android's key-value store: its 6 MB are too little for the patients and forms kept offline. */
module.exports = (config) =>
  withGradleProperties(config, (project) => {
    project.modResults = [...project.modResults.filter(({ key }) => key !== LIMIT.key), LIMIT];
    return project;
  });
