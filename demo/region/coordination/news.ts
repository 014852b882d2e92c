import { readActing, type RegionRequest } from '../answers/types';
import { aboutDossier } from '../notify';
import { accessOf } from './circles';
import { type Dossier, knownDossier } from './dossiers';
import { notifyFollowers } from './followers';
import { nextId, type Place, recordsOf } from './records';
import { seedNews, type StoredNews } from './seedNews';
import { canSee } from './sharing';

export const NOTES = ['CUSTOM_NOTE', 'CAHIER_LIAISON'];

const feedsOf = recordsOf((place) => {
  const full = knownDossier(place, 'complet');
  return new Map<number, StoredNews[]>(full && [[full.id, seedNews(place, full)]]);
});

/** The news of a record, the newest item first. */
export function newsOf(place: Place, { id }: Dossier): StoredNews[] {
  const feeds = feedsOf(place);
  const feed = feeds.get(id) ?? [];
  feeds.set(id, feed);
  return feed;
}

/**
 * Adds an item to the news of a record. Every change of a record ends here: `addNews(request, dossier, {
 * Domaine: 'STEP', ActionName: 'CLOSE', Data })`. An item about something private or shared gets its
 * `ShareStatus` and `SharingUsersIdList`.
 */
export function addNews(request: RegionRequest, dossier: Dossier, item: Omit<StoredNews, 'Id' | 'ActionDate'>): void {
  const account = readActing(request);
  const feed = newsOf(request, dossier);
  // Pages are split by date: two items must never have the same one.
  const date = new Date(Math.max(Date.now(), feed[0] ? Date.parse(feed[0].ActionDate) + 1 : 0)).toISOString();
  feed.unshift({
    Id: nextId(request),
    ActionDate: date,
    CreationDate: date,
    AlertLevelValue: 0,
    Invalidated: false,
    CreatorId: Number(account.idTechPs),
    connectedUserId: Number(request.person.idTechPs),
    ConnectedUserRole: accessOf(request, dossier, account)?.Roles?.[0]?.Libelle ?? null,
    ...item,
  });
  if (NOTES.includes(item.Domaine ?? '')) {
    notifyFollowers(request, dossier, aboutDossier(dossier.id), (follower) => canSee(feed[0], follower, follower));
  }
}
