import type { UserConnectionInfos } from '@/core/store/userConnectionInfosSlice';

/** The ways of pairing that an account offers to somebody who knows its login. */
export interface PsConnexionInfos {
  HasMdpPortail?: boolean;
  HasEmail?: boolean;
  HasSms?: boolean;
  /** The account has yet to be activated. */
  HasCodeActivation?: boolean;
}

export interface OtpRequestResult {
  /** 6 means that the code was sent. Some servers write it as a text. */
  Status: number | string;
  OTPRequestId: string | number;
  /** Where the one-time code went. */
  SentTo: UserConnectionInfos['otpRequestSentTo'];
}

export interface OtpAuthenticateResult {
  Status: string | number;
  /** A one-time value that the server exchanges for a certificate. */
  ArtefactId?: string;
  Message?: string;
}

/** VORNE writes the names of these fields with a capital. */
export interface CertificateResult {
  CertificateData?: string;
  TechnicalId?: string | number;
  certificateData?: string;
  technicalId?: string | number;
}

/** The answer to a device that the server already knows, and that needs no one-time code. */
export interface KnownDeviceResult {
  Status: string;
  ArtefactId?: string;
}

export type OtpChannel = 'mail' | 'sms';
