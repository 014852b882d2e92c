import { getAppConfig } from '@/core/config/appConfig';
import { NavigationService } from '@/core/navigation/NavigationService';
import { DefaultAlert } from '@/ui/frame/DefaultAlert';
import type { PsSuggestion } from '../lists/listes.rules';
import { getIdTechPs } from '../presence/presence.rules';

const { USER_ACTIF_DELAI_JOURS } = getAppConfig().clientConstant;
const QUESTION = `Le destinataire n'a pas de compte ou ne s'est pas connecté depuis ${USER_ACTIF_DELAI_JOURS} jours, voulez-vous l'inviter ?`;

/** Proposes to invite a chosen colleague, once for each. He stays chosen whatever the answer. */
export function InvitationColleagueAlert({ selectedPs }: { selectedPs: PsSuggestion }) {
  const invite = () => NavigationService.push({ name: 'InvitationColleague', params: { selectedPs } });
  return <DefaultAlert key={getIdTechPs(selectedPs)} message={QUESTION} onClickYes={invite} />;
}
