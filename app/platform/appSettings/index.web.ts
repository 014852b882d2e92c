import { alert } from '../alert';
import type { OpenAppSettings, SettingsOpener } from './types';

export const openAppSettings: OpenAppSettings = async () =>
  alert('Réglages', 'Sur un téléphone, les réglages de l’application s’ouvrent ici.');

export const NotificationSettingsOpener: SettingsOpener = {
  open: async () =>
    alert('Notifications', 'Elles se règlent dans les paramètres du site, par l’icône à gauche de son adresse.'),
};
