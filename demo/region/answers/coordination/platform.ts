/*
 * Answers general requests that concern no patient: rights, translations, the alert message and
 * notification settings.
 */
import { rightsOf } from '../../seed/rights';
import { type Answer, coordinationAnswer, readActing } from '../types';

/**
 * Each pair becomes an object, such as { Name: 'MONDAY', Value: 'Lundi' }.
 */
const TRANSLATIONS = Object.entries({
  MONDAY: 'Lundi',
  TUESDAY: 'Mardi',
  WEDNESDAY: 'Mercredi',
  THURSDAY: 'Jeudi',
  FRIDAY: 'Vendredi',
  SATURDAY: 'Samedi',
  SUNDAY: 'Dimanche',
}).map(([Name, Value]) => ({ Name, Value }));

/**
 * A language other than fr-FR gets an empty list, not a refusal.
 */
export const platformAnswers: Answer[] = [
  coordinationAnswer('GET', 'user_getUserRights', (request) => rightsOf(readActing(request))),
  coordinationAnswer('GET', 'internationalization_getTranslationForLang', ({ parameters }) =>
    parameters.lang === 'fr-FR' ? TRANSLATIONS : [],
  ),
  coordinationAnswer('GET', 'parameter_getGlobalAlertMessage', ({ region, edition }) =>
    region.state.alerts.get(edition),
  ),
  coordinationAnswer('GET', 'calendar_getEventPatientNotificationAlertConfig', () => ({
    IsSMSAlert: true,
    IsMailAlert: true,
  })),
];
