/*
 * Lists the themes that a patient's record doesn't have yet, and links one of them to it. Both
 * requests pass guardDossier first and share listInactive, so what can be linked is exactly what
 * is listed.
 */
import type { Dossier } from '../../coordination/dossiers';
import { addNews } from '../../coordination/news';
import { THEMES } from '../../coordination/themes';
import { type Answer, coordinationAnswer, readFields, type RegionRequest } from '../types';
import { guardDossier, refusal } from './guard';

const listInactive = ({ themeIds }: Dossier) =>
  THEMES.filter(({ Id }) => !themeIds.includes(Id)).map(({ Id, Label, Icon, Color }) => ({ Id, Label, Icon, Color }));

function link(request: RegionRequest): boolean {
  const { patientId, medicalThemeId } = readFields(request);
  const { dossier } = guardDossier(request, patientId, 'CanSeePatientThematics');
  // Searching only the unlinked themes keeps duplicates out of themeIds. The comparison is strict,
  // so an id sent as text matches nothing and is refused.
  const theme = listInactive(dossier).find(({ Id }) => Id === medicalThemeId);
  if (!theme) throw refusal(400, 'Cette thématique ne peut pas être ajoutée au dossier.');
  dossier.themeIds.push(theme.Id);
  addNews(request, dossier, { Domaine: 'THEME', ActionName: 'CREATE', Data: { Label: theme.Label } });
  return true;
}

export const patientThemeAnswers: Answer[] = [
  coordinationAnswer('GET', 'admin_getInactiveMedicalThemes', (request) =>
    listInactive(guardDossier(request, request.parameters.patientId).dossier),
  ),
  coordinationAnswer('POST', 'patient_addMedicalTheme', link),
];
