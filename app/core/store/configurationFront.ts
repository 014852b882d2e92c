/** The part of the server's display configuration that the app reads. Any group may be missing. */
export interface ConfigurationFront {
  common?: {
    conversationTypes?: string[];
    mailTypes?: string[];
    visio?: { type?: string; available?: boolean };
  };
  documents?: {
    typePieceSynthese?: (number | string)[];
    documentTailleMaxEnMo?: number;
    shareToPatientFolder?: { showButton?: boolean };
  };
  conversations?: {
    form?: { isFacturationEnabled?: boolean; typeFormulaire?: string };
    showExistingConversations?: boolean;
    sollicitation?: { infosFacturation?: string };
  };
  workflows?: {
    courrierShareOptions?: { isOrlisse?: boolean; logicielMetier?: { showCheckbox?: boolean } };
    conversationShareOptions?: { isPartageDossierPatient?: boolean };
  };
  patient?: { urlCreatePatientQslAccount?: string; patientAppName?: string };
  boites?: { items?: { courrier?: boolean } };
  mails?: { associationCompteUrl?: string };
}
