import { defineClient } from '../engine/client';
import { operation } from '../engine/operation';

export const OtpAccessClient = defineClient({
  associateDeviceOtp: operation<(otpCode: string, otpRequestId: string) => unknown>(
    'POST',
    '/api/OtpAccess/AssociateDeviceOtp',
    'otpCode otpRequestId',
  ),
  authenticate: operation<(otpCode: string, otpRequestId: string, targetUrl: string) => unknown>(
    'POST',
    '/api/OtpAccess/Authenticate',
    'otpCode otpRequestId targetUrl',
  ),
  getPsConnexionInfosKalyra: operation<(login: string) => unknown>(
    'POST',
    '/api/OtpAccess/GetPsConnexionInfosKalyra',
    'login',
  ),
  requestOTPMail: operation<(login: string, password: string) => unknown>(
    'POST',
    '/api/OtpAccess/RequestOTPMail',
    'login password',
  ),
  requestOTPSms: operation<(login: string, password: string) => unknown>(
    'POST',
    '/api/OtpAccess/RequestOTPSms',
    'login password',
  ),
});
