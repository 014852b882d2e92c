import { isSameId, type OwnId } from '@/core/ids';
import { UserService } from '../../services/UserService';
import type { AlertCategory, AlertUserConfig } from '../../user/user.types';

type ConfigRef = Pick<AlertUserConfig, 'AlertCategoryId' | 'AlertId'>;

const readConfigs = async (userId: OwnId, isPersonneMorale: boolean) =>
  (await new UserService().GetAlertUserConfigs(userId, isPersonneMorale)).data;

/** Loads the categories of alerts, each with those alerts that can be sent to a phone. */
export async function readCategories(userId: OwnId, isPersonneMorale: boolean): Promise<AlertCategory[]> {
  const rows = await readConfigs(userId, isPersonneMorale);
  const isAlert = ({ AlertId }: (typeof rows)[number]) => (AlertId ?? null) !== null;
  const alerts = rows.filter((row) => isAlert(row) && row.IsPushAlert);
  return rows
    .filter((row) => !isAlert(row))
    .map((row) => ({
      ...row,
      notifTemp: alerts.filter((alert) => isSameId(alert.AlertCategoryId, row.AlertCategoryId)),
    }));
}

/** Reads the settings of an alert or a category again. */
export async function readConfig(userId: OwnId, isPersonneMorale: boolean, config: ConfigRef) {
  const isSame = ({ AlertCategoryId, AlertId }: ConfigRef) =>
    isSameId(AlertCategoryId, config.AlertCategoryId) && isSameId(AlertId ?? '', config.AlertId ?? '');
  return (await readConfigs(userId, isPersonneMorale)).find(isSame);
}
