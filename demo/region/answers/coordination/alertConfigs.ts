/*
 * Lists a user's alert settings and switches their channels on or off, one alert at a time or all
 * at once. Changes are written into the very objects `alertConfigsOf` returns.
 */
import { alertConfigsOf, CHANNELS } from '../../coordination/alertConfigs';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardSelf, refusal } from './guard';

const listOwn = (request: RegionRequest) => alertConfigsOf(request, guardSelf(request, request.parameters.userId));

function update(request: RegionRequest) {
  const given = readFields(request);
  // An `AlertId` left out is looked up as null, together with its category.
  const config = alertConfigsOf(request, request.person).find(
    ({ AlertId, AlertCategoryId }) => AlertCategoryId === given.AlertCategoryId && AlertId === (given.AlertId ?? null),
  );
  if (!config) throw refusal(404, 'Alerte inconnue.');
  // Every channel is rewritten, so one missing from the request is switched off.
  for (const channel of CHANNELS) config[channel] = given[channel] === true;
  return config;
}

function changeAll(request: RegionRequest) {
  // Going through `listOwn` also applies `guardSelf` before any change.
  for (const config of listOwn(request)) {
    for (const channel of CHANNELS) config[channel] = request.parameters.value === 'true';
  }
  return true;
}

export const alertConfigAnswers: Answer[] = [
  coordinationAnswer('GET', 'user_getAlertUserConfigs', listOwn),
  coordinationAnswer('POST', 'user_updateUserConfigs', update),
  coordinationAnswer('GET', 'user_changeAllUserNotificationsValues', changeAll),
];
