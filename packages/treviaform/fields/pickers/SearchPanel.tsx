import { type ReactNode, useEffect, useEffectEvent, useRef, useState } from 'react';
import { ActivityIndicator, View } from 'react-native';

import { asRecords, asText, type Source } from '../../base/records';
import { TreviaCommunicator } from '../../base/TreviaCommunicator';
import { Button, OfflineNote } from '../../look/controls';
import { useNewest, useStyles } from '../../look/hooks';
import { useKit } from '../../look/kit';
import { colors } from '../../look/styles';
import { useCall, useHasConnection } from '../../store/engineStore';
import { Description } from './pickerParts';
import type { SearchSource } from './sources';
import type { Picking } from './usePicking';

interface SearchPanelProps {
  source: SearchSource;
  picking: Picking;
  /** Searches for the rows. */
  find: () => Promise<unknown>;
  canSearch?: boolean;
  /** The fields for the criteria. Without any, the panel lists its rows at once. */
  children?: ReactNode;
}

const FAILED_SEARCH = 'La recherche n’a pas pu aboutir.';
const FAILED_PICK = 'Ce choix n’a pas pu être enregistré. Veuillez réessayer.';

export function SearchPanel({ source, picking, find, canSearch, children }: SearchPanelProps) {
  const { Icon, List, SpokenText, Touchable } = useKit();
  const styles = useStyles();
  const askNewest = useNewest();
  const hasConnection = useHasConnection();
  const hasCriteria = Boolean(children);
  const [rows, setRows] = useState<Source[]>([]);
  const [status, setStatus] = useState<'loading' | 'failed' | 'ready'>(hasCriteria ? 'ready' : 'loading');
  const { tap, pending, hasFailed } = usePicks(source, picking);

  const ask = () =>
    askNewest(
      find(),
      (answer) => {
        setRows(asRecords(answer));
        setStatus('ready');
      },
      (error) => {
        TreviaCommunicator.logError(source.failureLog, error);
        setStatus('failed');
      },
    );

  const search = () => {
    setRows([]);
    setStatus('loading');
    ask();
  };

  const load = useEffectEvent(() => !hasCriteria && ask());
  useEffect(() => void load(), []);

  const drawRow = (row: Source) => {
    const lines = source.describe(row);
    const isSelected = picking.selection.some((record) => source.isSame(row, record));
    const icon = source.icons[picking.isUnique ? 'unique' : 'multiple'];
    return (
      <Touchable
        label={lines.map(asText).filter(Boolean).join(', ')}
        isTicked={picking.isUnique ? undefined : isSelected}
        // Without network the request for a choice never ends, and later choices would wait for it.
        disabled={!hasConnection}
        onPress={() => tap(row)}
        style={styles.dividedRow}
      >
        <Description lines={lines} note={source.getNote?.(row)} />
        <View style={styles.alignRight}>
          {pending.includes(row) ? (
            <ActivityIndicator color={colors.main} />
          ) : (
            <Icon name={isSelected ? 'check-circle' : icon} size={22} color={isSelected ? 'green' : colors.main} />
          )}
        </View>
      </Touchable>
    );
  };

  return (
    <View style={styles.fill}>
      <List
        items={rows}
        getKey={(_, index) => String(index)}
        renderItem={drawRow}
        status={status}
        texts={{ empty: source.empty, failed: FAILED_SEARCH }}
        onRetry={hasConnection ? search : undefined}
        header={
          <View style={{ gap: 6 }}>
            {children}
            {hasCriteria && <Button text="Rechercher" disabled={!canSearch || !hasConnection} onPress={search} />}
          </View>
        }
      />
      <OfflineNote />
      {hasFailed && <SpokenText style={[styles.text, styles.colorDanger]}>{FAILED_PICK}</SpokenText>}
    </View>
  );
}

function usePicks(source: SearchSource, { isUnique, selection, setSelection, triggerClose }: Picking) {
  const call = useCall();
  const [pending, setPending] = useState<Source[]>([]);
  const [hasFailed, setHasFailed] = useState(false);
  // A choice that is completed after the panel has closed is dropped.
  const isOpen = useRef(true);
  useEffect(() => {
    isOpen.current = true;
    return () => void (isOpen.current = false);
  }, []);

  const take = (record: Source | undefined) => {
    if (!isOpen.current) return;
    if (!record) return setHasFailed(true);
    if (!isUnique) return setSelection((current) => [...current, record]);
    isOpen.current = false;
    triggerClose([record]);
  };

  const tap = (row: Source) => {
    const others = selection.filter((record) => !source.isSame(row, record));
    if (others.length < selection.length) return setSelection(others);
    if (pending.includes(row) || (isUnique && pending.length > 0)) return;
    setHasFailed(false);
    setPending([...pending, row]);
    void source
      .pick(row, call)
      .catch((error: unknown) => void TreviaCommunicator.logError('SearchPanel - pick', error))
      .then((record) => {
        setPending((current) => current.filter((other) => other !== row));
        take(record);
      });
  };

  return { tap, pending, hasFailed };
}
