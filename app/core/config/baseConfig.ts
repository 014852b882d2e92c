import { build } from '@/platform/build';
import manifest from '../../../package.json';
import { ENDPOINTS } from './endpoints';

/** The settings that are the same in every edition and environment. */
export const BaseConfig = {
  /** Expo gives the native apps the same version number, as long as app.config.ts names none. */
  version: manifest.version,

  constant: {
    CODE_ERREUR_TECHNIQUE: 'Brevane:Kalyra:Mobile:Erreurs:Technique',
    SENDERID: 'KalyraMobile',
    /** First half of every client-certificate password; the user's code is the other. */
    PREFIX: build.certificatePrefix,
    APPID: '3C19F2A8-77B1-4E06-9A2D-C08B61F4D397',
    /** In the older services' answers, an element whose name begins like this is a list, also with one item or none. */
    listResponseElementsThatShouldBeArray: [
      'GetList',
      'GetAll',
      'WebmailDocuments',
      'List',
      'GetMultiDocResult',
      'GetDerniers',
      'FindMessages',
      'Widgets',
      'Liens',
      'DestinataireLu',
      'MultiDocs',
    ],
    /** In pixels, width times height. */
    TAILLE_IMAGE_MAX: 1024 * 1024,
    /** In bytes, for one document and for all those of a message together. */
    SIZE_PIECE_JOINTES_MAX: 10 * 1024 * 1024,
    messagerie: {
      NB_MESSAGES_INITIAL: 15,
      NB_MESSAGES_MORE: 15,
      NB_MAX_MESSAGES_IN_SEARCH: 100,
      NB_DESTINATAIRES_RECENTS: 15,
    },
  },

  /** Paths of the portal's pages on the server: the portal's web view recognises by them which page it shows. */
  portail: {
    WIDGETS: 'AutoConnectSSO/Widgets/Applications',
    ERROR: 'AutoConnectSSO/Error.aspx',
    ARTEFACT_ID: 'AutoConnectSSO/Artefact',
  },

  authentication_ids_restotprequestselect: 'authenticationids/externalwebservices/restotprequestselect.php',
  authentication_ids_restotpsend: 'authenticationids/externalwebservices/restotpsend.php',
  authentication_ids_restotpcheck: 'authenticationids/externalwebservices/restotpcheck.php',
  authentication_ids_restgetusersecret: 'authenticationids/externalwebservices/restgetusersecret.php',

  ...ENDPOINTS,
};
