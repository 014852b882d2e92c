import { askPositionPermission } from '@/platform/position';

const EXPLANATION = {
  title: 'Accès à la géolocalisation',
  message: "Kalyra demande l'accès à la géolocalisation pour afficher la distance entre vous et vos patients",
  button: 'OK',
};

/** Asks for the permission to read the device's position; rejects when it is refused. */
export async function askPermissionPositionHelper(): Promise<void> {
  if (!(await askPositionPermission(EXPLANATION))) throw new Error('Location permission denied or patients empty');
}
