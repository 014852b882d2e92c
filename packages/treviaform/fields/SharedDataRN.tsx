import dayjs from 'dayjs';
import { useState } from 'react';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { asRecords, parseJson, readText } from '../base/records';
import { TreviaCommunicator } from '../base/TreviaCommunicator';
import { useNewest, useStyles, useTranslate } from '../look/hooks';
import { useKit } from '../look/kit';
import { colors } from '../look/styles';
import { useCall, useEngine, useHasConnection } from '../store/engineStore';
import type { FieldProps } from './fieldProps';
import { LineChart, type Point } from './LineChart';
import { normalizeNumber } from './number.rules';

const readHistory = (answer: unknown): Point[] =>
  asRecords(parseJson(readText(answer, 'data'))).flatMap((entry) => {
    const value = Number(normalizeNumber(readText(entry, 'Value') ?? '') || NaN);
    const date = dayjs(readText(entry, 'ReferenceDate') ?? null);
    if (!Number.isFinite(value)) return [];
    return {
      value,
      text: String(value).replace('.', ','),
      date: date.isValid() ? date.format('DD/MM/YYYY HH:mm') : '',
    };
  });

/** The button beside a label that shows earlier values of the same measure. */
export function SharedDataRN({ field, label }: FieldProps) {
  const { Dialog, Icon, Touchable } = useKit();
  const styles = useStyles();
  const t = useTranslate();
  const call = useCall();
  const askNewest = useNewest();
  const hasConnection = useHasConnection();
  const patientId = useEngine((state) => state.parameters.patientId);
  const [isOpen, setIsOpen] = useState(false);
  const [status, setStatus] = useState<'loading' | 'failed' | 'ready'>('ready');
  const [points, setPoints] = useState<Point[]>([]);
  const [tapped, setTapped] = useState(-1);

  const open = () => {
    setIsOpen(true);
    setStatus(hasConnection ? 'loading' : 'failed');
    const request = {
      directLinkCode: patientId,
      namePlugin: 'Shared Data',
      nameWS: 'GetHistoryFromDirectLinkCode',
      param: { sharedDataKey: field.read('@sharedDataKey') },
    };
    askNewest(
      call('CallPlugin', request),
      (answer) => {
        const history = readHistory(answer);
        if (history.length > 0) setPoints(history);
        setStatus('ready');
      },
      (error) => {
        TreviaCommunicator.logError('SharedDataRN - CallPlugin', error);
        setStatus('failed');
      },
    );
  };

  const drawContent = () => {
    const say = (text: string) => <Text style={styles.emptyMessage}>{text}</Text>;
    if (!hasConnection) return say("Ce composant n'est pas disponible hors-connexion");
    if (points.length > 0) return <LineChart points={points} tapped={tapped} onTap={setTapped} />;
    if (status === 'loading') return <ActivityIndicator size="large" color={colors.main} />;
    return say(status === 'failed' ? 'L’historique n’a pas pu être chargé.' : "Il n'y a aucune information à afficher");
  };

  return (
    <>
      <Touchable label={`${label} : historique`} drawnSize={32} onPress={open} style={own.button}>
        <Icon name="chart-line" size={18} color="white" />
      </Touchable>
      {isOpen && (
        <Dialog title={t(field.read('@sharedDataLabel')) || label} onClose={() => setIsOpen(false)}>
          {drawContent()}
          {hasConnection && tapped in points && (
            <View aria-live="polite">
              <Text style={[styles.text, own.bold]}>{"Plus d'informations : "}</Text>
              <Text style={styles.text}>{`Date : ${points[tapped].date}`}</Text>
              <Text style={styles.text}>{`Valeur : ${points[tapped].text}`}</Text>
            </View>
          )}
        </Dialog>
      )}
    </>
  );
}

const own = StyleSheet.create({
  button: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 2,
    backgroundColor: 'grey',
  },
  bold: { fontWeight: 'bold' },
});
