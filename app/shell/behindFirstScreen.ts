// What the first screen doesn't need: a part of its own in the bundle of a page.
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
export { BackgroundServices } from './startup/BackgroundServices';

/** Modules are evaluated when they are first named: here, while somebody types the code that leads to them. */
export function prepareHome(): unknown[] {
  const connection = [connectUser, ClientCertificate, getInformationsPsConnecte];
  const navigators = [HomeDrawerNavigator, HomeTab, MessagerieStack, PortailStack, PatientStack];
  return [...connection, ...navigators, CustomNavigationBar, BoiteReceptionScreen];
}
