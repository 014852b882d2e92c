import { StyleSheet, Text, View } from 'react-native';

import { COLORS } from '@/core/config/colors';
import { type ActionSheetParams, setActionSheetParams } from '@/core/store/eventSlice';
import { useCommonDispatch } from '@/core/store/hooks';
import type { AppThunk } from '@/core/store/storeReference';
import { Touchable } from '../buttons/Touchable';
import { useSystemInsets } from '../frame/systemInsets';
import { SpokenText } from '../spoken/SpokenText';
import { BLACK, BORDER_GREY, middle, WHITE } from '../styles/shared';
import { AppLayer } from './AppLayer';
import { Backdrop } from './Backdrop';

interface ActionSheetProps {
  params: ActionSheetParams;
}

/** Answers the question once, even if two buttons are touched. The answer may itself ask another question. */
function answer(params: ActionSheetParams, run?: () => void): AppThunk {
  return (dispatch, getState) => {
    const isAsked = () => getState().event.actionSheetParams === params;
    if (!isAsked()) return;
    try {
      run?.();
    } finally {
      if (isAsked()) dispatch(setActionSheetParams(null));
    }
  };
}

export function ActionSheet({ params }: ActionSheetProps) {
  const dispatch = useCommonDispatch();
  const { bottom } = useSystemInsets();

  const { title, option } = params;
  const confirm = () => dispatch(answer(params, params.callback));
  const cancel = () => dispatch(answer(params, params.onCancel));

  return (
    <AppLayer label={title} onClose={cancel} isSliding>
      <Backdrop color="#00000055" onPress={cancel} />
      {/* The next question's buttons are others than this one's, also for a touch that comes too early. */}
      <View key={title} style={[styles.sheet, { paddingBottom: 10 + bottom }]}>
        {/* The title takes the focus first: a key pressed while the sheet opens must not confirm anything. */}
        <View tabIndex={-1}>
          <SpokenText role="heading" accessibilityLiveRegion="none" style={styles.title}>
            {title}
          </SpokenText>
        </View>
        <Touchable label={option} onPress={confirm} style={styles.button}>
          <Text style={styles.option}>{option}</Text>
        </Touchable>
        <Touchable label="Annuler" onPress={cancel} style={styles.button}>
          <Text style={[styles.option, styles.cancel]}>Annuler</Text>
        </Touchable>
      </View>
    </AppLayer>
  );
}

const styles = StyleSheet.create({
  sheet: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    paddingTop: 20,
    borderTopLeftRadius: 16,
    borderTopRightRadius: 16,
    backgroundColor: WHITE,
  },
  title: {
    marginHorizontal: 20,
    marginBottom: 15,
    fontSize: 16,
    fontWeight: 'bold',
    textAlign: 'center',
    color: BLACK,
  },
  button: { ...middle, minHeight: 54, borderTopWidth: 1, borderTopColor: BORDER_GREY },
  option: { fontSize: 18, color: BLACK },
  cancel: { fontWeight: 'bold', color: COLORS.DANGER_COLOR },
});
