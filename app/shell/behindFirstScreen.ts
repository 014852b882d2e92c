// The part of the app that the first screen doesn't need. In a browser it is a separate file of the bundle.
import { connectUser } from '@/auth/connection/connectUser';
import { getInformationsPsConnecte } from '@/auth/connection/getInformationsPsConnecte';
import { ClientCertificate } from '@/core/certificate/ClientCertificate';
import { CustomNavigationBar } from '@/messagerie/home/CustomNavigationBar';
import { BoiteReceptionScreen } from '@/messagerie/inbox/BoiteReceptionScreen';
import { HomeDrawerNavigator } from './navigation/HomeDrawerNavigator';
import { HomeTab } from './navigation/HomeTab';
import { MessagerieStack } from './navigation/MessagerieStack';
import { PatientStack } from './navigation/PatientStack';
import { PortailStack } from './navigation/PortailStack';

export { UserConnectedNavigator } from './navigation/UserConnectedNavigator';
export { connectAreas } from './connectAreas';
export { BackgroundServices } from './startup/BackgroundServices';

/**
 * Evaluates the modules of the home screen while the user types his code. Metro evaluates an imported module when its
 * name is first used, so listing the names is enough.
 */
export function prepareHome(): unknown[] {
  const connection = [connectUser, ClientCertificate, getInformationsPsConnecte];
  const navigators = [HomeDrawerNavigator, HomeTab, MessagerieStack, PortailStack, PatientStack];
  return [...connection, ...navigators, CustomNavigationBar, BoiteReceptionScreen];
}
