import { NavigationService } from '@/core/navigation/NavigationService';
import type { AppThunk } from '@/core/store/storeReference';
import { setKestralAuthToken } from '@/core/store/userConnectionInfosSlice';

/** Keeps the token of the sign-in page, which will be exchanged for a certificate, and lets the user choose a PIN. */
export const setUserTokenKestral =
  (accessToken: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(setKestralAuthToken(accessToken));
    NavigationService.navigate('PINCodeStep');
  };

export const showParameters = (): AppThunk<Promise<void>> => async () => NavigationService.navigate('Parameters');
