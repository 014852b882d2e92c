import { UserService } from '../../services/UserService';
import type { AlertCategory } from '../../user/user.types';

/** Loads the categories of alerts, each with those alerts that can be sent to a phone. */
export async function readCategories(userId: number, isPersonneMorale: boolean): Promise<AlertCategory[]> {
  const rows = (await new UserService().GetAlertUserConfigs(userId, isPersonneMorale)).data.filter(Boolean);
  const isAlert = ({ AlertId }: (typeof rows)[number]) => typeof AlertId === 'number';
  const alerts = rows.filter((row) => isAlert(row) && row.IsPushAlert);
  return rows
    .filter((row) => !isAlert(row))
    .map((row) => ({ ...row, notifTemp: alerts.filter((alert) => alert.AlertCategoryId === row.AlertCategoryId) }));
}
