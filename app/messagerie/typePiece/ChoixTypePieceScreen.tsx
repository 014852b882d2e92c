import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { getCompte } from '@/annuaire/compte';
import type { TypePieceNode } from '@/annuaire/nomenclature/nomenclature.rules';
import { NomenclatureService } from '@/annuaire/nomenclature/NomenclatureService';
import type { ScreenProps } from '@/core/navigation/routes';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { Touchable } from '@/ui/buttons/Touchable';
import { SearchBar } from '@/ui/fields/SearchBar';
import { Glyph } from '@/ui/icons/Glyph';
import { List } from '@/ui/list/List';
import { useLoad } from '@/ui/load/useLoad';
import { appStyles } from '@/ui/styles/appStyles';
import { BLACK, BORDER_GREY, fill, middle, PALE_GREY, row, TEXT_GREY, WHITE } from '@/ui/styles/shared';
import { updateFichierType } from '../workflow/changeFichiers';
import { filterNodes, isType, labelOf } from './typePiece.rules';

/**
 * Shows one level of the tree of document types. The choice goes to `returnTypePiece`, or is stored for an attachment.
 */
export function ChoixTypePieceScreen({ route, navigation }: ScreenProps<'ChoixTypePiece'>) {
  const { idTemp, parent, level = 0, returnTypePiece } = route.params ?? {};
  const dispatch = useCommonDispatch();
  const compte = useCommonSelector(getCompte);
  const [text, setText] = useState('');
  const tree = useLoad({
    name: 'buildTreeCategorieAndTypesPieces',
    ask: () => NomenclatureService.buildTreeCategorieAndTypesPieces(compte),
    isEnabled: !parent,
    // The tree stays in memory once it is loaded.
    worksOffline: true,
  });

  const open = (node: TypePieceNode) => {
    if (navigation.isFocused())
      navigation.push('ChoixTypePiece', { idTemp, parent: node, level: level + 1, returnTypePiece });
  };

  const choose = (node: TypePieceNode) => {
    if (!isType(node) || node.id === undefined || !navigation.isFocused()) return;
    if (returnTypePiece) returnTypePiece(node);
    else if (idTemp) void dispatch(updateFichierType({ idTemp, type: { id: node.id, libelle: labelOf(node) } }));
    navigation.pop(level + 1);
  };

  return (
    <View style={styles.screen}>
      <View style={appStyles.searchContainer}>
        <SearchBar placeholder="Filter les types" value={text} _onChangeText={setText} />
      </View>
      <List
        items={filterNodes(parent?.children ?? tree.value ?? [], text)}
        getKey={(node) => `${isType(node)} ${node.id}`}
        renderItem={(node) => <NodeRow node={node} onOpen={() => open(node)} onChoose={() => choose(node)} />}
        status={parent ? 'ready' : tree.status}
        texts={{ empty: 'Aucun type de document ne correspond.' }}
        onRetry={tree.reload}
      />
    </View>
  );
}

function NodeRow({ node, onOpen, onChoose }: { node: TypePieceNode; onOpen: () => void; onChoose: () => void }) {
  const label = labelOf(node);
  const hasChildren = Boolean(node.children?.length);
  const isFolder = hasChildren && !isType(node);
  const chevron = <Glyph name="chevron-right" size={16} color={TEXT_GREY} />;

  return (
    <View style={styles.row}>
      <Touchable label={label} onPress={isFolder ? onOpen : onChoose} style={styles.node}>
        <Text style={styles.label}>{label}</Text>
        {isFolder && <View style={styles.chevron}>{chevron}</View>}
      </Touchable>
      {hasChildren && !isFolder && (
        <Touchable label={`Sous-types de ${label}`} onPress={onOpen} style={[styles.chevron, styles.subTypes]}>
          {chevron}
        </Touchable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { ...fill, backgroundColor: WHITE },
  row: { ...row, borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: BORDER_GREY },
  node: { ...fill, ...row },
  label: { ...fill, padding: 15, fontSize: 16, color: BLACK },
  chevron: { ...middle, width: 56 },
  subTypes: { backgroundColor: PALE_GREY },
});
