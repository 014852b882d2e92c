import { StyleSheet, Text, View } from 'react-native';

import { TokenService } from '@/auth/services/TokenService';
import { getAppConfig } from '@/core/config/appConfig';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { openLink } from '@/core/store/openLink';
import { valueOrThrow } from '@/core/store/plainAction';
import { NotificationSettingsOpener } from '@/platform/appSettings';
import { onKey } from '@/platform/keys';
import { Touchable } from '@/ui/buttons/Touchable';
import { Checkbox, CHECKBOX_SIZE } from '@/ui/checkbox/Checkbox';
import { CheckBoxState } from '@/ui/checkbox/CheckBoxState';
import { Choice } from '@/ui/checkbox/Choice';
import { MaterialGlyph } from '@/ui/icons/MaterialGlyph';
import { ACCENT_COLOR } from '@/ui/styles/appStyles';
import { BLACK, fill, row, TOUCH_SIZE } from '@/ui/styles/shared';
import { useSubmit } from '@/ui/submit/useSubmit';
import { getPSPreferences, saveDematerialisation, setDematerialisation } from './parameterActions';
import { SettingsForm } from './SettingsForm';
import { useOpeningRead } from './useOpeningRead';

const WISH = 'Je fais savoir à mes correspondants que je souhaite dématérialiser';
const TERMS = "Conditions Générales d'Utilisation";
const NOTIFICATIONS = 'Gestion des notifications';

/** Lets the user ask for paperless exchanges, and opens the phone's notification settings. */
export function ParameterScreen() {
  const dispatch = useCommonDispatch();
  const isTicked = useCommonSelector(
    ({ userConnectionInfos }) => userConnectionInfos.psPreferencesKalyra.DematerialisationActivated === true,
  );
  const read = useOpeningRead(async (id, visit) => valueOrThrow(await dispatch(getPSPreferences(id, visit))));
  const { submit } = useSubmit();
  const { liens, messages } = getAppConfig();

  const save = () =>
    read &&
    void submit({
      name: 'saveDematerialisation',
      send: () => dispatch(saveDematerialisation()),
      failure: `Une erreur est survenue durant la mise à jour des préférences PS ${messages.appName}. Veuillez réessayer plus tard.`,
      closes: true,
    });
  const openTerms = () =>
    void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(liens.VORNE_CGU ?? '', false)));

  return (
    <SettingsForm canValidate={read !== undefined} onValidate={save}>
      <View style={row}>
        <Choice
          role="checkbox"
          label={WISH}
          isOn={isTicked}
          disabled={!read}
          onPress={() => dispatch(setDematerialisation())}
          style={[styles.box, !read && styles.waiting]}
        >
          <Checkbox state={isTicked ? CheckBoxState.Checked : CheckBoxState.Unchecked} />
        </Choice>
        <View style={styles.texts}>
          <Text style={[styles.text, styles.wish]}>{WISH}</Text>
          <Text style={styles.text}>
            Je comprends que mes correspondants prendront en compte ce choix si leur outil informatique le permet.
          </Text>
          <Text style={styles.text}>
            {"Je m'engage à respecter les "}
            <Text
              role="link"
              accessibilityLabel={TERMS}
              onPress={openTerms}
              {...onKey('Enter', openTerms)}
              style={styles.link}
            >
              {TERMS}
            </Text>
            {' des services Vorne.'}
          </Text>
          <Text style={styles.text}>
            {
              "Je m'engage notamment à maintenir mes adresses électroniques fonctionnelles et à les consulter régulièrement."
            }
          </Text>
        </View>
      </View>
      <Touchable
        label={NOTIFICATIONS}
        onPress={() => void dispatch(openLink(NotificationSettingsOpener.open))}
        style={styles.notifications}
      >
        <MaterialGlyph name="notifications" size={CHECKBOX_SIZE} color={ACCENT_COLOR} style={styles.bell} />
        <Text style={[styles.text, styles.link]}>{NOTIFICATIONS}</Text>
      </Touchable>
    </SettingsForm>
  );
}

const styles = StyleSheet.create({
  box: { width: TOUCH_SIZE, height: TOUCH_SIZE },
  waiting: { opacity: 0.5 },
  texts: { ...fill, gap: 10 },
  text: { fontSize: 15, color: BLACK },
  wish: { fontSize: 16, fontWeight: '600' },
  link: { textDecorationLine: 'underline' },
  notifications: { ...row, alignItems: 'center', minHeight: TOUCH_SIZE, marginTop: 15 },
  bell: { width: TOUCH_SIZE },
});
