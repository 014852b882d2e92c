import type { InfosVisio } from '@/api/v2/VisioClient';

interface Meeting extends InfosVisio {
  roomName: string;
  /** The name that the other participants see. */
  libelle: string;
}

/** Encodes a value like the rest of the address, and also the two signs that would end it. */
const encode = (value: unknown) => encodeURI(String(value)).replace(/[#&]/g, encodeURIComponent);

/** The address of a video room, in the form that its service expects. */
export function getMeetingAddress(page: string, kind: string | undefined, meeting: Meeting): string {
  const { roomName, libelle, jwtToken, server, keepAliveRate } = meeting;
  const [path, parameters] =
    kind === 'pandalab'
      ? [`join/${encode(roomName)}`, { token: jwtToken, name: libelle }]
      : ['', { roomName, libelleUser: libelle, tokenVisio: jwtToken, server, keepAliveRate }];
  const query = Object.entries(parameters).map(([name, value]) => `${name}=${encode(value ?? '')}`);
  return `${encodeURI(page)}${path}?${query.join('&')}`;
}
