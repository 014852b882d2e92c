import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type {
  ConversationDetail,
  ConversationDocument,
  DestinataireConversation,
  Echange,
} from '@/api/conversation.types';
import { TokenService } from '@/auth/services/TokenService';
import { useCommonDispatch } from '@/core/store/hooks';
import { openLink } from '@/core/store/openLink';
import { HtmlView } from '@/platform/htmlView';
import { BORDER_GREY, TEXT_GREY } from '@/ui/styles/shared';
import { getDocumentKey } from '../documents/document.rules';
import { LienDocument } from '../documents/LienDocument';
import { listRecipients, namePerson, writeMailDate } from './mail.rules';
import { MailRepondre } from './MailRepondre';
import { toMailPage } from './toMailPage';

/** Shows a mail: its sender and recipients, its attachments, its text, and the ways to answer. */
export function MailVisionneuse({ conv }: { conv: ConversationDetail }) {
  const dispatch = useCommonDispatch();
  const echange = conv.listeEchanges.at(0);
  if (!echange) return null;

  // Only links to the region's own applications get a sign-in token: the mail may come from a stranger.
  const open = (address: string) => void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(address)));
  return (
    <>
      <ScrollView style={styles.head}>
        <MailPSLibelle echange={echange} />
        <MailDestinataires listeDestinataires={listRecipients(conv, echange.auteur)} />
      </ScrollView>
      <ScrollView style={styles.files}>
        <MailPiecesJointes piecesJointes={echange.listeDocuments ?? []} />
      </ScrollView>
      <HtmlView
        label="Contenu du mail"
        html={toMailPage(echange.commentaire || echange.commentaireHtml || '')}
        onLinkPress={open}
      />
      <MailRepondre type={conv.type} />
    </>
  );
}

function MailPSLibelle({ echange: { auteur, dateHeure } }: { echange: Echange }) {
  return (
    <View style={styles.sender}>
      <Text selectable style={[styles.text, styles.bold]}>
        {namePerson(auteur) || 'Expéditeur inconnu'}
      </Text>
      <Text style={styles.date}>{writeMailDate(dateHeure)}</Text>
    </View>
  );
}

function MailDestinataires({ listeDestinataires }: { listeDestinataires: DestinataireConversation[] }) {
  return (
    <View style={[styles.ruled, styles.recipients]}>
      <Text selectable style={styles.small}>
        À : <Text style={styles.bold}>{listeDestinataires.map(namePerson).join(', ')}</Text>
      </Text>
    </View>
  );
}

function MailPiecesJointes({ piecesJointes }: { piecesJointes: ConversationDocument[] }) {
  return piecesJointes.map((doc) => (
    <View key={getDocumentKey(doc)} style={styles.ruled}>
      <LienDocument doc={doc} marquerCommeLu />
    </View>
  ));
}

const styles = StyleSheet.create({
  // Recipients and attachments have a limited height, so that room stays for the text. Each scroll on their own: forty
  // recipients would hide the attachments.
  head: { flexGrow: 0, maxHeight: '25%' },
  files: { flexGrow: 0, maxHeight: '20%' },
  sender: { gap: 2, paddingTop: 10, paddingHorizontal: 12 },
  recipients: { paddingVertical: 8 },
  ruled: { paddingHorizontal: 12, borderBottomWidth: 1, borderBottomColor: BORDER_GREY },
  text: { fontSize: 15 },
  small: { fontSize: 14 },
  bold: { fontWeight: 'bold' },
  date: { fontSize: 14, color: TEXT_GREY },
});
