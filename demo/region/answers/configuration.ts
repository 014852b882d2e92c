import { ConfigurationClient } from '../../../app/api/configurationClients';
import { answer } from './types';

const { getFeaturesConfigurationsMobile } = ConfigurationClient.operations;

export const configurationAnswers = [answer('publicServices', getFeaturesConfigurationsMobile, () => ({}))];
