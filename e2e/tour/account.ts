/*
 * Walks through an account's profile, inbox preferences and absence screens, stopping at each so
 * that the guide checks it. The drawer opens the main screens and the guide's taps lead deeper.
 * Each walk pairs phones under numbers of its own, and the second visits two editions, whose
 * settings differ.
 */
import { CABINET, COMPTES } from '../../demo/region/seed/accounts';
import { openPatientList } from '../support/patients';
import { openDrawer, pairWithPassword, pairWithPin } from '../support/people';
import type { World } from '../support/world';
import { Guide } from './Guide';

/** Walks through the screens of an account as its referent, without saving anything. */
export async function walkAccount(world: World): Promise<void> {
  const page = await pairWithPin(world, 23, CABINET.referente, 'DANTEL');
  const guide = new Guide(page);
  await openDrawer(page, 'Paramètres de la boîte de réception');
  await guide.stop('Preferences');
  await guide.back();

  await openPatientList(page);
  await openDrawer(page, /^Compte affiché/);
  await guide.tap(/Cabinet GLYCINES/);
  // The choice of account has to be gone before the drawer is opened again, or the next taps could
  // land on it.
  await page.getByRole('radio', { name: 'Cabinet GLYCINES' }).waitFor({ state: 'hidden' });
  await openDrawer(page, /^Mon compte/);
  await guide.stop('Profil');
  await guide.open('ProfilContactEdit', 'Modifier les coordonnées');
  await guide.glance('ProfilContactEditPhone', /^Téléphone mobile/);
  await guide.glance('ProfilContactEditAdress', /^Adresse administrative/);
  await guide.back();

  await guide.tap(/^Relations/, 'Ulysse TAMIEL');
  // The route stays "Profil" while its content changes; the view's name keeps the stops apart,
  // here as "Profil-delegates".
  await guide.stop('Profil', 'delegates');
  await guide.tap('Mes délégants');
  await guide.stop('Profil', 'delegators');
  await guide.tap('Notification');
  await guide.stop('Profil', 'notifications');
  await guide.glance('NotificationCategory', 'Dossier patient');
}

export async function walkSettings(world: World): Promise<void> {
  const kestral = new Guide(await pairWithPin(world, 123, COMPTES.KESTRAL.medecin));
  await openDrawer(kestral.page, 'Apparaître absent');
  await kestral.stop('Absence');
  await kestral.back();
  await openPatientList(kestral.page);
  await openDrawer(kestral.page, /^Mon compte/);
  await kestral.tap('Groupe de favoris');
  await kestral.stop('Profil', 'groups');

  const vorne = new Guide(await pairWithPassword(world, 223, COMPTES.VORNE.medecin));
  await openDrawer(vorne.page, 'Paramètres de la boîte de réception');
  await vorne.stop('Preferences', 'VORNE');
  await vorne.back();
  // Both anchors are needed: "Paramètres de la boîte de réception" begins with the same word.
  await openDrawer(vorne.page, /^Paramètres$/);
  await vorne.stop('Parameters');
}
