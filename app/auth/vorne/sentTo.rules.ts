import type { UserConnectionInfos } from '@/core/store/userConnectionInfosSlice';

const EMAIL = 1;

/** Says where the one-time code went, as the end of a sentence. */
export function describeSentTo(sentTo: UserConnectionInfos['otpRequestSentTo']): string {
  const first = sentTo?.[0];
  if (!first) return '';
  return `${Number(first.Type) === EMAIL ? " à l'adresse : " : ' au numéro : '}${first.Value}`;
}
