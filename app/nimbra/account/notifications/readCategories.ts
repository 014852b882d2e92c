import type { OwnId } from '@/core/ids';
import { UserService } from '../../services/UserService';
import type { AlertCategory, AlertUserConfig } from '../../user/user.types';

const readConfigs = async (userId: OwnId, isPersonneMorale: boolean) =>
  (await new UserService().GetAlertUserConfigs(userId, isPersonneMorale)).data;

/** Loads the categories of alerts, each with those alerts that can be sent to a phone. */
export async function readCategories(userId: OwnId, isPersonneMorale: boolean): Promise<AlertCategory[]> {
  const rows = await readConfigs(userId, isPersonneMorale);
  const isAlert = ({ AlertId }: (typeof rows)[number]) => typeof AlertId === 'number';
  const alerts = rows.filter((row) => isAlert(row) && row.IsPushAlert);
  return rows
    .filter((row) => !isAlert(row))
    .map((row) => ({ ...row, notifTemp: alerts.filter((alert) => alert.AlertCategoryId === row.AlertCategoryId) }));
}

/** Reads the settings of an alert or a category again. */
export async function readConfig(userId: OwnId, isPersonneMorale: boolean, config: AlertUserConfig) {
  const isSame = ({ AlertCategoryId, AlertId }: AlertUserConfig) =>
    AlertCategoryId === config.AlertCategoryId && (AlertId ?? null) === (config.AlertId ?? null);
  return (await readConfigs(userId, isPersonneMorale)).find(isSame);
}
