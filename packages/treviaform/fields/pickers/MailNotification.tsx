import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { TreviaCommunicator } from '../../base/TreviaCommunicator';
import { Button, Input, TreviaCheckbox } from '../../look/controls';
import { useStyles } from '../../look/hooks';
import { callService } from '../../services/callService';
import { isValidEmail, type IUserLDAP, mapUsersForMailRequest, type UserSollicitationMail } from '../../services/users';
import { useEngine, useHasConnection } from '../../store/engineStore';
import { PickerScreen } from './pickerParts';

/** Tells the chosen professionals by mail that the form is assigned to them. */
export function MailNotification({ users, of }: { users: IUserLDAP[]; of: string }) {
  const styles = useStyles();
  const hasConnection = useHasConnection();
  const { showToast, AdminService_SendPatientStepAffectationMail: sendMails } = useEngine((state) => state.services);
  const [lines, setLines] = useState(() => mapUsersForMailRequest(users));
  const [isOpen, setIsOpen] = useState(false);
  const [isSending, setIsSending] = useState(false);
  const selected = lines.filter((line) => line.selected);

  const change = (line: UserSollicitationMail, changes: Partial<UserSollicitationMail>) =>
    setLines(lines.map((other) => (other === line ? { ...line, ...changes } : other)));

  const send = () => {
    setIsSending(true);
    // Sent even without a connection, so that it fails instead of waiting.
    callService(sendMails, selected, true)
      .then(() => {
        setIsOpen(false);
        showToast?.(`${selected.length} mail(s) envoyé(s)`);
      })
      .catch(() => {
        TreviaCommunicator.logWarning("Une erreur est survenue durant l'envoi des mails");
        showToast?.("La notification par mail n'a pas pu être envoyée");
      })
      .finally(() => setIsSending(false));
  };

  return (
    <>
      <Button text="Envoyer un mail" of={of} disabled={!hasConnection} onPress={() => setIsOpen(true)} />
      {isOpen && (
        <PickerScreen title="Notifier par mail" onClose={() => setIsOpen(false)}>
          <Text style={[styles.backgroundMain, own.banner]}>
            Vous allez notifier le(s) utilisateur(s) suivant(s) de leur affectation sur ce formulaire
          </Text>
          <ScrollView keyboardShouldPersistTaps="handled">
            {lines.map((line, index) => (
              <View key={index} style={[styles.dividedRow, own.line]}>
                <View style={styles.fill}>
                  <Text style={styles.text}>{line.UserFullName}</Text>
                  <Text style={styles.label}>Email à notifier :</Text>
                  <Input
                    label={`Email à notifier : ${line.UserFullName}`}
                    inputMode="email"
                    autoCapitalize="none"
                    autoCorrect={false}
                    value={line.UserEmail ?? ''}
                    onChangeText={(text) =>
                      change(line, {
                        UserEmail: text,
                        validEmail: isValidEmail(text),
                        selected: line.selected && text !== '',
                      })
                    }
                    style={[styles.textInput, !line.validEmail && styles.borderBottomColorDanger]}
                  />
                </View>
                <TreviaCheckbox
                  label={line.UserFullName}
                  checked={line.selected}
                  disabled={!line.UserEmail}
                  onPress={() => change(line, { selected: !line.selected })}
                />
              </View>
            ))}
          </ScrollView>
          <Button text="Envoyer" disabled={isSending || selected.length === 0} onPress={send} />
        </PickerScreen>
      )}
    </>
  );
}

const own = StyleSheet.create({
  banner: { marginTop: 10, padding: 10, fontSize: 16, color: 'white' },
  line: { gap: 16 },
});
