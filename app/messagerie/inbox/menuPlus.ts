import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import {
  _isCourrier,
  _isMSS,
  _isMSSMessages,
  _isSendMSSPatient,
  _isSollicitationEquipe,
  _isSollicitationExpert,
  isVorne,
} from '@/core/config/featureSwitchboard';
import { logoToDisplay } from '@/core/conversationTypes';
import { canReadFiles } from '@/core/files/pickers';
import { asAccount } from '@/core/ids';
import { openLink } from '@/core/store/openLink';
import { getConfigurationFrontSelector } from '@/core/store/selectors';
import type { AppThunk } from '@/core/store/storeReference';
import type { WorkflowType } from '@/core/workflowTypes';
import type { PictureName } from '@/images/pictures';
import { alert, type AlertButton } from '@/platform/alert';
import { sharesMessages } from '../boites/infoPs';
import { startWorkflow } from '../workflow/workflowActions';

export interface MenuPlusEntry {
  label: string;
  type: WorkflowType;
  isShown: boolean;
  /** Whether the author needs a secure-mail address to send this. */
  needsAddress?: boolean;
}

interface Section {
  picture: PictureName;
  description: string;
  entries: MenuPlusEntry[];
}

const { labels, messages } = getAppConfig();

/** The messages that this edition can start, grouped by the network that carries them. */
export function listSections(): Section[] {
  const letter = { label: `${labels.envoyerCourrier} un document`, type: 'create-courrier-ps' } as const;
  const sections: Section[] = [
    {
      picture: logoToDisplay,
      description: `Echanges entre professionnels équipés de ${messages.appName}`,
      entries: [
        { label: 'Démarrer une conversation', type: 'create-conversation', isShown: true },
        { label: 'Démarrer une Téléexpertise', type: 'create-teleexpertise', isShown: _isSollicitationExpert() },
        { label: 'Solliciter une équipe ressource', type: 'create-demande-appui', isShown: _isSollicitationEquipe() },
        { ...letter, isShown: _isCourrier() && !isVorne },
      ],
    },
    {
      picture: 'boiteReception/menu/mssante.png',
      description: "Echanges entre professionnels équipés d'une adresse MSSanté",
      entries: [
        { ...letter, isShown: _isCourrier() && isVorne, needsAddress: true },
        {
          label: `${labels.envoyerMSS} un mail sécurisé`,
          type: 'create-mss',
          isShown: _isMSSMessages() || _isMSS(),
          needsAddress: true,
        },
      ],
    },
    {
      picture: 'boiteReception/menu/espace_sante.png',
      description: 'Envois sécurisés vers la messagerie citoyenne',
      entries: [{ label: ' Echanger avec un usager', type: 'create-mss-patient', isShown: _isSendMSSPatient() }],
    },
  ];
  return sections
    .map((section) => ({ ...section, entries: section.entries.filter(({ isShown }) => isShown) }))
    .filter(({ entries }) => entries.length > 0);
}

const displayActiverMssAlert = (): AppThunk => (dispatch, getState) => {
  const address = getConfigurationFrontSelector(getState())?.mails?.associationCompteUrl;
  const buttons: AlertButton[] = [{ text: 'Cancel', style: 'cancel' }];
  if (address) {
    const open = () => TokenService.openLinkWithTokenIfNeeded(address, true);
    buttons.push({ text: 'Valider', onPress: () => void dispatch(openLink(open)) });
  }
  alert(labels.mssPopupTitle, labels.mssPopupMessage, buttons);
};

/**
 * Starts a message in the name of the account whose inbox is shown; with all inboxes shown, of the first
 * account that has an address and shares its messages.
 */
const startWorkflowWithMssCheck =
  (type: WorkflowType): AppThunk =>
  (dispatch, getState) => {
    const { idTechPsCible } = getState().messagerie;
    const { idTechPs, emailMssPsConnecte, emailMssPsIdentifie, listeDelegants } = getState().userConnectionInfos;
    const accounts = idTechPsCible
      ? [{ idTechPs: idTechPsCible, emailMSS: emailMssPsIdentifie }]
      : [
          { idTechPs: asAccount(idTechPs), emailMSS: emailMssPsConnecte },
          ...listeDelegants.filter((delegant) => sharesMessages(delegant, idTechPs)),
        ];
    const auteur = accounts.find(({ emailMSS }) => emailMSS)?.idTechPs;
    void dispatch(auteur ? startWorkflow({ type, auteur }) : displayActiverMssAlert());
  };

export const startFromMenu =
  ({ type, needsAddress }: MenuPlusEntry): AppThunk<Promise<void>> =>
  async (dispatch) => {
    if (type === 'create-courrier-ps' && !(await canReadFiles())) return;
    void dispatch(needsAddress ? startWorkflowWithMssCheck(type) : startWorkflow({ type }));
  };
