interface SentTo {
  Type: number;
  Value: string;
}

const EMAIL = 1;

/** Where the one-time code went, as the end of a sentence. */
export function describeSentTo(sentTo: unknown): string {
  const [first] = Array.isArray(sentTo) ? (sentTo as SentTo[]) : [];
  if (!first) return '';
  return `${first.Type === EMAIL ? " à l'adresse : " : ' au numéro : '}${first.Value}`;
}
