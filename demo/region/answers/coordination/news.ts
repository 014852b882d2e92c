/*
 * Lists a patient's news page by page and adds notes to it. Both page requests end in listPage,
 * which checks access to the record, drops what the reader may not see, applies the filters and
 * cuts the page. Notes go through createNote into the same news that listPage reads.
 */
import type { PatientNews } from '@/nimbra/services/NewsService.types';
import { addNews, newsOf, NOTES } from '../../coordination/news';
import { NOTE_CATEGORIES } from '../../coordination/noteCategories';
import type { StoredNews } from '../../coordination/seedNews';
import { canSee, isShareStatus } from '../../coordination/sharing';
import { findUser } from '../../coordination/users';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardDossier, refusal } from './guard';

const PAGE_SIZE = 20;

/**
 * Takes connectedUserId and formId out of the item, so they stay out of the answer. An item
 * without a connected user shows its creator in both roles, and an unknown user becomes null.
 */
const describe = (request: RegionRequest, { connectedUserId, formId: _formId, ...item }: StoredNews): PatientNews => ({
  ...item,
  Creator: findUser(request, item.CreatorId) ?? null,
  ConnectedUser: findUser(request, connectedUserId ?? item.CreatorId) ?? null,
});

function listPage(request: RegionRequest, after?: string): PatientNews[] {
  const { parameters, query, person } = request;
  const { account, dossier } = guardDossier(request, parameters.patientId, 'CanSeePatientActu');
  // A filter that is absent from the query lets everything through. Otherwise one of its repeated
  // values must match as text: alertFilter[]=0&alertFilter[]=2 keeps levels 0 and 2, and items
  // without a level count as 0.
  const passes = (name: string, value: unknown) =>
    !query.has(`${name}[]`) || query.getAll(`${name}[]`).includes(String(value));
  // The cut comes last, so a page holds up to 20 items that passed every filter. The strict
  // comparison with the start date keeps an item of exactly that date from being shown again.
  return newsOf(request, dossier)
    .filter((item) => canSee(item, account, person) && (!after || item.ActionDate < after))
    .filter(({ Domaine }) => parameters.filterOnlyCahierLiaison !== 'true' || NOTES.includes(Domaine ?? ''))
    .filter((item) => passes('alertFilter', item.AlertLevelValue ?? 0))
    .filter((item) => passes('shareStatusFilter', item.ShareStatus ?? 'Public'))
    .slice(0, PAGE_SIZE)
    .map((item) => describe(request, item));
}

function listNextPage(request: RegionRequest): PatientNews[] {
  const { startDate } = request.parameters;
  // Without this check, a missing date would make listPage return the first page again.
  if (Number.isNaN(Date.parse(startDate))) throw refusal(400, 'La date de départ est obligatoire.');
  return listPage(request, startDate);
}

function createNote(request: RegionRequest): boolean {
  const { patientId, content, title, categoryId, alertLevelValue, shareStatus, sharingUsersIdList } =
    readFields(request);
  const { dossier } = guardDossier(request, patientId, 'CanManagePatientNotes');
  const Text = String(content ?? '');
  // A note without a category is a plain one. It returns here, so the title, alert level and
  // sharing fields of the request are ignored.
  if (!categoryId) {
    addNews(request, dossier, { Domaine: 'CUSTOM_NOTE', ActionName: 'CREATE', Data: { Text } });
    return true;
  }
  const category = NOTE_CATEGORIES.find(({ Id }) => Id === Number(categoryId));
  // An unknown category gives undefined and gets the same refusal as one that can't be written in.
  if (!category?.CanWrite) throw refusal(403, 'Vous ne pouvez pas écrire dans cette catégorie.');
  if (!isShareStatus(shareStatus)) throw refusal(400, 'Ce mode de partage est inconnu.');
  // The user list is kept only for Partagé; with another status it is dropped, even if the request
  // sent one.
  const isShared = shareStatus === 'Partagé' && Array.isArray(sharingUsersIdList);
  addNews(request, dossier, {
    Domaine: 'CAHIER_LIAISON',
    ActionName: 'CREATE',
    Data: { Text, Title: String(title ?? '') },
    CategoryId: category.Id,
    AlertLevelValue: Number(alertLevelValue ?? 0),
    ShareStatus: shareStatus,
    SharingUsersIdList: isShared ? sharingUsersIdList.map(Number) : null,
  });
  return true;
}

export const newsAnswers: Answer[] = [
  coordinationAnswer('GET', 'patient_patientNews', (request) => listPage(request)),
  coordinationAnswer('GET', 'patient_loadMoreNews', listNextPage),
  coordinationAnswer('GET', 'patient_getPatientNewsCategories', () => NOTE_CATEGORIES),
  coordinationAnswer('POST', 'patient_createPatientNewsCahierLiaison', createNote),
];
