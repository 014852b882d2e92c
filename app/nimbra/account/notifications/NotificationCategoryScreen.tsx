import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { showToast } from '@/core/GenericFunctions';
import { isSameId } from '@/core/ids';
import type { ScreenProps } from '@/core/navigation/routes';
import { readAgain } from '@/core/store/readAgain';
import { Choice } from '@/ui/checkbox/Choice';
import { Glyph } from '@/ui/icons/Glyph';
import { LoadedList } from '@/ui/load/LoadedList';
import { useLoad } from '@/ui/load/useLoad';
import { middle, PALE_GREY, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { useSentValue } from '@/ui/submit/useSentValue';
import { UserService } from '../../services/UserService';
import type { AlertUserConfig } from '../../user/user.types';
import { useAccount } from '../useAccount';
import { lineStyles } from './lineStyles';
import { readCategories, readConfig } from './readCategories';

/** Turns the push notifications of a category on or off, and those of each of its alerts. */
export function NotificationCategoryScreen({ route }: ScreenProps<'NotificationCategory'>) {
  const { FromList, isPersonneMorale } = route.params;
  const { connectedId } = useAccount();
  const load = useLoad({
    name: 'getAlertConfigs',
    ask: () => readCategories(connectedId, isPersonneMorale),
    refreshOn: 'notificationRefresh',
  });
  const category = load.value?.find((one) => isSameId(one.AlertCategoryId, FromList.AlertCategoryId)) ?? FromList;
  const [isOn, toggle] = usePush(category, isPersonneMorale);
  const title = `${category.AlertLabel} : Toutes les notifications`;

  return (
    <>
      <View style={styles.title}>
        <Text style={lineStyles.label}>{title}</Text>
        <Bell label={title} isOn={isOn} onPress={toggle} />
      </View>
      <LoadedList
        load={load}
        items={category.notifTemp}
        getKey={({ AlertId }) => String(AlertId)}
        renderItem={(line) => (
          <NotificationLineComponent line={line} isCategoryOn={isOn} isPersonneMorale={isPersonneMorale} />
        )}
        texts={{ empty: 'Aucune donnée à afficher' }}
      />
    </>
  );
}

/** The push switch of a row. The row's four other channels are sent back as the server has them. */
function usePush(held: AlertUserConfig, isPersonneMorale: boolean): [boolean, () => void] {
  const { connectedId } = useAccount();
  const [config, sendValue] = useSentValue(held);
  const AcceptPushAlert = !config.AcceptPushAlert;

  const send = async () => {
    const newest = await readAgain(() => readConfig(connectedId, isPersonneMorale, held));
    return new UserService().UpdateUserConfigs(
      newest.AcceptApplicationAlert,
      newest.AcceptMailAlert,
      AcceptPushAlert,
      newest.AcceptSMSAlert,
      newest.AlertCategoryId,
      newest.AlertId,
      newest.AcceptMssAlert,
    );
  };
  const toggle = () =>
    void sendValue(
      { AcceptPushAlert },
      {
        name: 'UpdateUserConfigs',
        send,
        success: 'Modification enregistrée ! ',
        failure: 'Erreur lors de la modification',
        refreshes: 'notificationRefresh',
      },
    );
  return [Boolean(config.AcceptPushAlert), toggle];
}

interface LineProps {
  line: AlertUserConfig;
  isCategoryOn: boolean;
  isPersonneMorale: boolean;
}

function NotificationLineComponent({ line, isCategoryOn, isPersonneMorale }: LineProps) {
  const [isOn, toggle] = usePush(line, isPersonneMorale);
  return (
    <View style={lineStyles.card}>
      <Text style={lineStyles.label}>{line.AlertLabel}</Text>
      <Bell
        label={line.AlertLabel}
        isOn={isOn && isCategoryOn}
        onPress={isCategoryOn ? toggle : () => showToast('Modification non autorisée')}
      />
    </View>
  );
}

function Bell({ label, isOn, onPress }: { label: string; isOn: boolean; onPress: () => void }) {
  return (
    <Choice role="checkbox" label={label} isOn={isOn} onPress={onPress} style={styles.bell}>
      <Glyph
        name={isOn ? 'bell' : 'bell-slash'}
        solid={isOn}
        size={20}
        color={isOn ? COLORS.PRIMARY_DARKER2_COLOR : COLORS.PRIMARY_DARKER4_COLOR}
      />
    </Choice>
  );
}

const styles = StyleSheet.create({
  title: {
    ...row,
    alignItems: 'center',
    marginBottom: 10,
    paddingVertical: 8,
    paddingHorizontal: 26,
    backgroundColor: `${COLORS.PRIMARY_COLOR}33`,
  },
  bell: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE, borderRadius: TOUCH_SIZE / 2, backgroundColor: PALE_GREY },
});
