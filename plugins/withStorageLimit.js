const { withGradleProperties } = require('expo/config-plugins');

const LIMIT = { type: 'property', key: 'AsyncStorage_db_size_in_MB', value: '200' };

/** Android's key-value store refuses to grow beyond 6 MB: too little for the patients and forms kept offline. */
module.exports = (config) =>
  withGradleProperties(config, (project) => {
    project.modResults = [...project.modResults.filter(({ key }) => key !== LIMIT.key), LIMIT];
    return project;
  });
