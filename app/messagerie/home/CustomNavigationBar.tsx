import { type ReactNode, useState } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { writeCount } from '@/core/helpers/texts';
import { isSameId } from '@/core/ids';
import { NavigationService } from '@/core/navigation/NavigationService';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { keyboard } from '@/platform/keyboard';
import { Touchable } from '@/ui/buttons/Touchable';
import { useSystemInsets } from '@/ui/frame/systemInsets';
import { useIsNarrow } from '@/ui/frame/useIsNarrow';
import { Glyph } from '@/ui/icons/Glyph';
import { useBackCloses } from '@/ui/overlays/useBackCloses';
import { fill, middle, row, TOUCH_SIZE, WHITE } from '@/ui/styles/shared';
import { getCountConversationNonLusByMenu } from '../boites/inboxActions';
import { showSearchBar } from '../boites/messagerieSlice';
import { getContext, getNbNonLus } from './headerTexts';
import { endSearch, isSearchable, startSearch } from './searchActions';
import { SearchBar } from './SearchBar';

const { firstTabTitle } = getAppConfig().messages;
/** The room that the navigator keeps free on each side. */
const MARGIN = 16;

interface Props {
  tab: 'messagerie' | 'portail' | 'patients';
  /** Called by a search button, on screens with a search of their own. */
  onSearch?: () => void;
  /** Further buttons, before the search button. */
  children?: ReactNode;
}

/** The header of the first screen of each main tab. */
export function CustomNavigationBar({ tab, onSearch, children }: Props) {
  const { width } = useWindowDimensions();
  const { left, right } = useSystemInsets();
  return (
    <View style={[styles.bar, { width: width - left - right - 2 * MARGIN }]}>
      {tab === 'messagerie' ? (
        <InboxHeader />
      ) : (
        <>
          <MenuButton />
          <Titles title={tab === 'portail' ? firstTabTitle : 'Mes patients'} />
          {children}
          {onSearch && <SearchButton onPress={onSearch} />}
        </>
      )}
    </View>
  );
}

function InboxHeader() {
  const dispatch = useCommonDispatch();
  const isSearching = useCommonSelector(({ messagerie }) => messagerie.showSearchBar);
  const selectedBoite = useCommonSelector(({ messagerie }) => messagerie.selectedBoite);
  const nbConvNonLus = useCommonSelector(({ messagerie }) => messagerie.nbConvNonLus);
  const [searchText, setSearchText] = useState('');

  useBackCloses(isSearching, () => dispatch(endSearch()));

  if (isSearching) {
    const cancel = () => {
      keyboard.dismiss();
      setSearchText('');
      dispatch(endSearch());
    };
    return (
      <SearchBar
        text={searchText}
        onChange={setSearchText}
        isSubmittable={isSearchable(searchText)}
        onSubmit={() => dispatch(startSearch(searchText))}
        onCancel={cancel}
      />
    );
  }
  return (
    <>
      <MenuButton />
      <Titles
        title={selectedBoite.libelle ?? 'Boîte de réception'}
        nbNonLus={getNbNonLus(selectedBoite, nbConvNonLus)}
        context={getContext(selectedBoite)}
      />
      <SearchButton onPress={() => dispatch(showSearchBar(true))} />
    </>
  );
}

function SearchButton({ onPress }: { onPress: () => void }) {
  return (
    <Touchable label="Rechercher" onPress={() => onPress()} style={styles.button}>
      <Glyph name="search" size={22} color={WHITE} />
    </Touchable>
  );
}

function MenuButton() {
  const dispatch = useCommonDispatch();
  const toggle = () => {
    void dispatch(getCountConversationNonLusByMenu());
    NavigationService.toggleDrawer();
  };
  return (
    <Touchable label="Ouvrir le menu" onPress={toggle} style={[styles.button, styles.first]}>
      <Glyph name="bars" size={25} color={WHITE} />
    </Touchable>
  );
}

interface TitlesProps {
  title: string;
  nbNonLus?: number;
  context?: string;
}

/** The header's title. On every tab it also names the colleague for whom the user acts. */
function Titles({ title, nbNonLus = 0, context = '' }: TitlesProps) {
  const isNarrow = useIsNarrow();
  const delegant = useCommonSelector(({ userConnectionInfos: infos }) =>
    infos.idTechPsIdentifie && !isSameId(infos.idTechPsIdentifie, infos.idTechPs) ? infos.libellePsIdentifie : null,
  );
  return (
    <View style={styles.titles}>
      <View style={styles.line}>
        <Text role="heading" numberOfLines={1} style={[styles.title, isNarrow && styles.narrow]}>
          {title}
        </Text>
        {nbNonLus > 0 && (
          <Text
            accessibilityLabel={writeCount(nbNonLus, 'message non lu', 'messages non lus')}
            style={[styles.count, isNarrow && styles.narrow]}
          >
            {`(${nbNonLus})`}
          </Text>
        )}
      </View>
      {(context || delegant) && (
        <View style={styles.line}>
          {context !== '' && (
            <Text numberOfLines={1} style={styles.context}>
              {context}
            </Text>
          )}
          {delegant && (
            <Text numberOfLines={1} style={styles.delegant}>
              {`Au nom de ${delegant}`}
            </Text>
          )}
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { ...row, alignItems: 'center' },
  button: { ...middle, width: TOUCH_SIZE, height: TOUCH_SIZE },
  first: { marginLeft: -10 },
  titles: { ...fill, marginLeft: 8 },
  line: { ...row, alignItems: 'center', gap: 6 },
  title: { flexShrink: 1, fontSize: 20, color: WHITE },
  count: { fontSize: 20, fontWeight: 'bold', color: WHITE },
  narrow: { fontSize: 18 },
  context: { flexShrink: 1, fontSize: 13, color: WHITE },
  delegant: {
    flexShrink: 0,
    maxWidth: '100%',
    paddingHorizontal: 8,
    borderRadius: 9,
    fontSize: 13,
    fontWeight: 'bold',
    lineHeight: 18,
    color: '#333',
    backgroundColor: WHITE,
  },
});
