/*
 * Serves the reference lists that forms choose from: countries, communes and lists found by key.
 */
import { communesOf, COUNTRIES, FORM_LISTS } from '../../coordination/nomenclatures';
import { fold } from '../../messagerie/search';
import { type Answer, coordinationAnswer, type RegionRequest } from '../types';
import { refusal } from './guard';

/**
 * Turns "31/12/1999" into "1999-12-31", which can be compared as text with other dates in that
 * order.
 */
const toDay = (written: string) => written.split('/').reverse().join('-');

function matchCommunes(request: RegionRequest) {
  const { labelOrCP, withBirthDate, birthDate } = request.parameters;
  const text = fold(labelOrCP ?? '').trim();
  if (!text) return [];
  // Stays falsy unless a birth date is both asked for and given, and then the period filter lets
  // every commune through. Both ends of a period are included, and a missing end is open.
  const day = withBirthDate === 'true' && birthDate;
  return communesOf(request)
    .filter(({ Name, CP, CodeInsee }) => fold(Name).includes(text) || CP?.startsWith(text) || CodeInsee === text)
    .filter(
      ({ StartDate, EndDate }) =>
        !day || ((!StartDate || toDay(StartDate) <= day) && (!EndDate || day <= toDay(EndDate))),
    );
}

function listFormLists({ body }: RegionRequest) {
  if (!Array.isArray(body)) throw refusal(400, 'Une liste de clés est attendue.');
  // Unknown keys are left out of the answer. Object.hasOwn also rejects inherited names such as
  // "toString".
  return body.map(String).flatMap((Key) => (Object.hasOwn(FORM_LISTS, Key) ? [{ Key, Data: FORM_LISTS[Key] }] : []));
}

export const nomenclatureAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_getAllCountries', () => COUNTRIES),
  coordinationAnswer('GET', 'patient_getMatchedCities', matchCommunes),
  coordinationAnswer('GET', 'patient_getCityByInsee', (request) =>
    communesOf(request).find(({ CodeInsee, EndDate }) => CodeInsee === request.parameters.codeInsee && !EndDate),
  ),
  coordinationAnswer('POST', 'generic_getFormListByKey', listFormLists),
];
