/*
 * Tells the app how the region wants it to behave, in two forms: a small set of switches, fixed
 * for each edition, and a fuller configuration put together at each request. Both depend only on
 * the edition and the region's site, not on the person, so users of one edition get the same
 * answer.
 */
import { ConfigurationClient } from '@/api/v1/ConfigurationClient';
import { ConfigPublicClient } from '@/api/v2/ConfigPublicClient';
import { EDITIONS } from '@/core/config/editions/editions';
import { ENVIRONMENTS } from '@/core/config/environments/environments';
import type { EditionCode, FeatureToggle } from '@/core/config/types';
import type { ConfigurationFront } from '@/core/store/configurationFront';
import { ASSOCIATION } from '../pages/association';
import { REGISTRATION } from '../pages/registration';
import { siteOf } from '../region';
import { type Answer, answer, type RegionRequest } from './types';
import { TAILLE_MAX_EN_MO } from './workingDocuments';

/** The switches that the region sets differently from the builds. */
const SWITCHES: Record<EditionCode, FeatureToggle> = {
  VORNE: { pageSizeEchange: 20 },
  KESTRAL: { isDemandeAppui: true, pageSizeEchange: 20, timerSupprimerEchange: 30, patientFolder_offlineSave: true },
  MIRVO: { isDemandeAppui: true, calendar_documents: true, user_isFiltresPatients: true },
  DANTEL: { isDemandeAppui: true, pageSizeEchange: 20, isInvitationFromBackend: false },
  ZOLVA: { isDemandeAppui: true, isSollicitationEquipe: true, isMuteAvailable: true, user_userProfile: false },
};

const CONVERSATIONS = ['Conversation', 'TeleExpertise', 'DemandeAppui', 'EchangePatient'];
/**
 * Sent in full to each edition: 'Courrier' stays in this list even where `isCourrier` hides its
 * box below.
 */
const MAILS = ['Courrier', 'Resultat', 'RendezVous', 'MSS', 'MSSPatient', 'CourrierPatient', 'DGS'];

function configure({ region, edition }: RegionRequest): ConfigurationFront {
  const isVorne = edition === 'VORNE';
  const site = siteOf(region, edition);
  // The environment is the `INT` one for each edition, whose constants supply the type of the
  // synthesis documents.
  const { envConstant, featureToggle } = ENVIRONMENTS[edition].INT();
  // The environment's switches are spread last and win over the edition's. `SWITCHES` plays no
  // part here, so changing `isCourrier` there wouldn't change the boxes.
  const { isCourrier } = { ...EDITIONS[edition]().featureToggle, ...featureToggle };
  // For MIRVO the key `shareToPatientFolder` is absent, which is not the same as a button set to
  // false. In the registration address, `{idPatient}` has no dollar sign, so it goes out literally
  // as a placeholder.
  return {
    common: {
      conversationTypes: CONVERSATIONS,
      mailTypes: MAILS,
      visio: { type: edition === 'DANTEL' ? 'pandalab' : 'region', available: true },
    },
    documents: {
      typePieceSynthese: [envConstant.ID_TYPE_PIECE_SYNTHESE],
      documentTailleMaxEnMo: TAILLE_MAX_EN_MO,
      ...(edition === 'MIRVO' ? {} : { shareToPatientFolder: { showButton: !isVorne } }),
    },
    conversations: {
      form: { isFacturationEnabled: isVorne || edition === 'DANTEL', typeFormulaire: isVorne ? 'Pellow' : 'Nimbra' },
      showExistingConversations: true,
      sollicitation: { infosFacturation: `${site}/aide/facturation` },
    },
    workflows: {
      courrierShareOptions: { isOrlisse: isVorne, logicielMetier: { showCheckbox: !isVorne } },
      conversationShareOptions: { isPartageDossierPatient: !isVorne },
    },
    patient: {
      urlCreatePatientQslAccount: `${site}${REGISTRATION}?idPatient={idPatient}`,
      patientAppName: 'Mon Carnet Bleu',
    },
    boites: { items: { courrier: Boolean(isCourrier) } },
    mails: { associationCompteUrl: `${site}${ASSOCIATION}` },
  };
}

const giveSwitches = ({ edition }: RegionRequest) => SWITCHES[edition];

/**
 * Both versions of the mobile operation share one function, so older and newer calls can't receive
 * different switches.
 */
export const configurationAnswers: Answer[] = [
  answer('publicServices', ConfigurationClient.operations.getFeaturesConfigurationsMobile, giveSwitches),
  answer('publicServices', ConfigPublicClient.operations.getFeaturesConfigurationsMobile, giveSwitches),
  answer('publicServices', ConfigPublicClient.operations.getConfigurationFront, configure),
];
