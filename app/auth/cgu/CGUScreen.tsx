import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { isZOLVA } from '@/core/config/featureSwitchboard';
import { useCommonDispatch } from '@/core/store/hooks';
import { onKey } from '@/platform/keys';
import { links } from '@/platform/links';
import { logFailure } from '@/platform/log';
import { CheckboxAndText } from '@/ui/checkbox/CheckboxAndText';
import { CheckBoxState } from '@/ui/checkbox/CheckBoxState';
import { DefaultValidateButton } from '@/ui/fields/DefaultValidateButton';
import { Loader } from '@/ui/loaders/Loader';
import { appStyles } from '@/ui/styles/appStyles';
import { getCGU, respectCGU } from '../connection/termsOfUse';

const { messages, liens } = getAppConfig();
const TERMS = "Conditions Générales d'Utilisation";

/** The terms of use, accepted once before the connected part opens. */
export function CGUScreen() {
  const dispatch = useCommonDispatch();
  const [isAccepted, setIsAccepted] = useState(false);

  const openTerms = () => {
    // ZOLVA shows its terms of use as a web page, the other editions as a document.
    if (isZOLVA) links.open(liens.CGU_PDF ?? '').catch(logFailure('CGU_PDF'));
    else void dispatch(getCGU());
  };

  return (
    <View style={appStyles.container}>
      <ScrollView contentContainerStyle={styles.content}>
        <Loader />
        <CheckboxAndText
          state={isAccepted ? CheckBoxState.Checked : CheckBoxState.Unchecked}
          accessibilityLabel={`J'accepte les CGU des services ${messages.organisation}`}
          onPress={() => setIsAccepted(!isAccepted)}
        >
          <Text style={styles.text}>
            {"Je m'engage à respecter les "}
            <Text
              role="link"
              accessibilityLabel={TERMS}
              style={appStyles.textLink}
              onPress={openTerms}
              {...onKey('Enter', openTerms)}
            >
              {TERMS}
            </Text>
            {` des services ${messages.organisation}.`}
          </Text>
        </CheckboxAndText>
        <DefaultValidateButton
          label=" Valider "
          disabled={!isAccepted}
          ignoreFetch
          style={styles.button}
          onPressFn={() => void dispatch(respectCGU())}
        />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { flexGrow: 1, padding: 20 },
  text: { fontSize: 16, lineHeight: 26 },
  button: { marginTop: 32, alignSelf: 'center' },
});
