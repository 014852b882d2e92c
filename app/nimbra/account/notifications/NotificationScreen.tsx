import { StyleSheet, Text } from 'react-native';

import { serverMessageOr } from '@/core/answers';
import { COLORS } from '@/core/config/colors';
import type { OwnId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { logFailure } from '@/platform/log';
import { Touchable } from '@/ui/buttons/Touchable';
import { Glyph } from '@/ui/icons/Glyph';
import { LoadedList } from '@/ui/load/LoadedList';
import { useLoad } from '@/ui/load/useLoad';
import { middle, row, TEXT_GREY, TOUCH_SIZE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { UserService } from '../../services/UserService';
import type { AlertCategory } from '../../user/user.types';
import { useAccount } from '../useAccount';
import { lineStyles } from './lineStyles';
import { readCategories } from './readCategories';

const service = new UserService();

async function readSettings(userId: OwnId) {
  const user = await service.GetConnectedUser().catch(logFailure('GetConnectedUser'));
  const isPersonneMorale = user?.data?.IsPersonneMorale === true;
  return { isPersonneMorale, categories: await readCategories(userId, isPersonneMorale) };
}

/** The profile's tab "Notification". It shows the settings of the connected user, even if he acts for somebody else. */
export function NotificationScreen() {
  const { connectedId, isOwn } = useAccount();
  const load = useLoad({
    name: 'GetAlertUserConfigs',
    ask: () => readSettings(connectedId),
    refreshOn: 'notificationRefresh',
  });
  const { submit } = useSubmit();
  const { categories = [], isPersonneMorale = false } = load.value ?? {};

  const refuseAll = () =>
    void submit({
      name: 'ChangeAllUserNotificationsValues',
      confirm: {
        option: 'Refuser',
        title:
          'Voulez-vous refuser toutes les notifications ? Vos alertes par email s’arrêteront aussi, et l’application ne permet pas de les rétablir.',
      },
      send: () => service.ChangeAllUserNotificationsValues(connectedId, false, isPersonneMorale).finally(load.reload),
      success: 'Toutes les notifications ont été desactivées! ',
      failure: serverMessageOr('Les notifications n’ont pas pu être désactivées. Veuillez réessayer.'),
    });

  return (
    <LoadedList
      load={load}
      items={categories}
      getKey={({ AlertCategoryId }) => String(AlertCategoryId)}
      renderItem={(category) => <NotificationLineCategory category={category} isPersonneMorale={isPersonneMorale} />}
      header={
        <>
          {!isOwn && <Text style={styles.own}>Ces réglages sont les vôtres, quel que soit le compte choisi.</Text>}
          <Touchable label="Refuser toutes les notifications" onPress={refuseAll} style={styles.refuse}>
            <Text style={styles.refuseText}>{' Refuser toutes les notifications  '}</Text>
            <Glyph name="ban" size={18} color={COLORS.DANGER_COLOR} />
          </Touchable>
        </>
      }
      texts={{ empty: 'Aucune donnée à afficher' }}
    />
  );
}

function NotificationLineCategory(props: { category: AlertCategory; isPersonneMorale: boolean }) {
  const { category, isPersonneMorale } = props;
  const open = () =>
    NavigationService.navigate({ name: 'NotificationCategory', params: { FromList: category, isPersonneMorale } });
  return (
    <Touchable label={category.AlertLabel} onPress={open} style={lineStyles.card}>
      <Text style={lineStyles.label}>{category.AlertLabel}</Text>
      <Glyph name="chevron-right" size={16} color={TEXT_GREY} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  own: { margin: 10, marginBottom: 0, textAlign: 'center', color: TEXT_GREY },
  refuse: { ...row, ...middle, minHeight: TOUCH_SIZE, margin: 10 },
  refuseText: { fontSize: 15, fontWeight: 'bold', color: COLORS.DANGER_COLOR },
});
