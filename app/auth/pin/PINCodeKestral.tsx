import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { COLORS } from '@/core/config/colors';
import { useCommonSelector } from '@/core/store/hooks';
import { biometrics } from '@/platform/biometrics';
import { keychain } from '@/platform/keychain';
import { log, logFailure } from '@/platform/log';
import { Loader } from '@/ui/loaders/Loader';
import { clearDigits, deleteDigit, EMPTY_PAD, type PadState, titlesOf, typeDigit } from './pinPad.rules';
import { PinPad } from './PinPad';
import { useMobileLandscape } from './useMobileLandscape';

interface Props {
  /** True to choose a new PIN, false to enter the saved one. */
  define: boolean;
  onFinishProcess?: (pin: string) => void;
  touchIDDisabled?: boolean;
}

/** How long the digits of a refused PIN stay on the pad, in milliseconds. */
const DELAY = 1000;

const readPinEntry = () => getAppConfig().envLocalStorageKey.keyChainPin;

async function recognise(): Promise<boolean> {
  if (!(await biometrics.getSensor())) return false;
  await biometrics.authenticate({
    // These texts are English in the editions with a PIN. VORNE has French ones in `vorne/recognise.ts`.
    title: 'Authentication Required',
    reason: 'To unlock your application',
    cancelLabel: 'Cancel',
    fallbackLabel: 'Show Passcode',
    color: COLORS.PRIMARY_COLOR,
  });
  return true;
}

/** The keypad for the PIN that seals the device's certificate. */
export function PINCodeKestral({ define, onFinishProcess, touchIDDisabled = true }: Props) {
  const isBusy = useCommonSelector((state) => state.globalStatus.isFetching);
  const isFlat = useMobileLandscape();
  const [pad, setPad] = useState(EMPTY_PAD);
  const [saved, setSaved] = useState<string | null>(null);
  // The PIN is complete, but the work that followed has failed: the pad is shown empty for another try.
  const shown: PadState = pad.isDone && !isBusy ? EMPTY_PAD : pad;

  const finish = (pin: string) => {
    setPad({ typed: pin, isDone: true });
    onFinishProcess?.(pin);
  };

  const type = (digit: string) => {
    const next = typeDigit(shown, digit, define ? { define } : { define, saved });
    setPad(next);
    if (!next.isDone) return;
    if (define) keychain.set(readPinEntry(), next.typed).catch(logFailure('keyChainPin'));
    finish(next.typed);
  };

  useEffect(() => {
    if (define) return;
    keychain.get(readPinEntry()).then(setSaved, logFailure('keyChainPin'));
  }, [define]);

  const enter = useEffectEvent(finish);
  const canRecognise = !define && !touchIDDisabled && saved !== null;
  useEffect(() => {
    if (!canRecognise || saved === null) return undefined;
    let isShown = true;
    recognise().then(
      (isRecognised) => isRecognised && isShown && enter(saved),
      () => log('not recognised: the PIN remains'),
    );
    return () => {
      isShown = false;
    };
  }, [canRecognise, saved]);

  const isWrong = pad.problem !== undefined && pad.typed !== '';
  useEffect(() => {
    if (!isWrong) return undefined;
    const timer = setTimeout(() => setPad(clearDigits), DELAY);
    return () => clearTimeout(timer);
  }, [isWrong]);

  return (
    <View style={styles.container}>
      <Loader size="small" />
      <PinPad
        {...titlesOf(shown, define)}
        count={shown.typed.length}
        isWrong={isWrong}
        isLocked={isBusy || isWrong}
        isFlat={isFlat}
        onDigit={type}
        onDelete={() => setPad(deleteDigit(shown))}
      />
    </View>
  );
}

const styles = StyleSheet.create({ container: { alignItems: 'center' } });
