import type { UserConnectionInfos } from '@/core/store/userConnectionInfosSlice';

/** What an account offers to whoever knows its login. */
export interface PsConnexionInfos {
  HasMdpPortail?: boolean;
  HasEmail?: boolean;
  HasSms?: boolean;
  /** The account waits for its activation. */
  HasCodeActivation?: boolean;
}

export interface OtpRequestResult {
  /** 6 means sent. */
  Status: number;
  OTPRequestId: string | number;
  /** Where the code went. */
  SentTo: UserConnectionInfos['otpRequestSentTo'];
}

export interface OtpAuthenticateResult {
  Status: string | number;
  /** Buys one certificate. */
  ArtefactId?: string;
  Message?: string;
}

/** VORNE writes the names with a capital. */
export interface CertificateResult {
  CertificateData?: string;
  TechnicalId?: string | number;
  certificateData?: string;
  technicalId?: string | number;
}

/** What a device that the server already knows may ask for without a one-time code. */
export interface KnownDeviceResult {
  Status: string;
  ArtefactId?: string;
}

export type OtpChannel = 'mail' | 'sms';
