import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { getAppConfig } from '@/core/config/appConfig';
import { COLORS } from '@/core/config/colors';
import { isMIRVO } from '@/core/config/featureSwitchboard';
import { useCommonDispatch } from '@/core/store/hooks';
import { logFailure } from '@/platform/log';
import { clearCookies, type PostedMessage, WebView, type WebViewHandle } from '@/platform/webView';
import { setUserTokenKestral } from '../connection/connectionRoutes';
import { TokenService } from '../services/TokenService';
import { HeaderBack } from './HeaderBack';
import {
  givesTokens,
  isCasCallback,
  isSignInPage,
  placeOf,
  readAddressTokens,
  readPostedTokens,
  type SignInTokens,
} from './signIn.rules';
import { SignInFailure } from './SignInFailure';

const { liens } = getAppConfig();
const START = liens.MOBILE_AUTHENTICATION ?? '';
const IDENTITY_ROOTS = [liens.BASE_AUTHENT_URL, `${liens.BASE_AUTHENT_URL}/`];

/** How long the identity provider may take to go on after this callback, before the sign-in starts again. */
const CAS_PATIENCE = 2000;

/**
 * Signs the professional in on the page of the region's identity provider, and keeps the tokens that the page gives.
 */
export function AuthenticationScreen() {
  const dispatch = useCommonDispatch();
  const navigation = useNavigation();
  const view = useRef<WebViewHandle>(null);
  const lastAddress = useRef(START);
  const hasSignInPage = useRef(false);
  const hasTokens = useRef(false);
  const restart = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [isOnDetour, setIsOnDetour] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);

  const open = (address: string) => {
    hasSignInPage.current = false;
    view.current?.load(address);
  };
  const begin = () => {
    hasTokens.current = false;
    setIsOnDetour(false);
    setHasFailed(false);
    open(START);
  };

  const restartSignIn = useEffectEvent(begin);
  // When the user comes back from the PIN, the sign-in page is finished and offers nothing more: the sign-in starts
  // again.
  const comeBack = useEffectEvent(() => hasTokens.current && begin());

  useEffect(() => navigation.addListener('focus', () => void comeBack()), [navigation]);
  useEffect(() => {
    navigation.setOptions({ headerLeft: () => (isOnDetour ? <HeaderBack onPress={() => restartSignIn()} /> : null) });
  }, [navigation, isOnDetour]);
  useEffect(() => () => clearTimeout(restart.current), []);

  /** A page may send its tokens more than once. */
  const keep = async ({ accessToken, idToken }: SignInTokens, isPosted: boolean) => {
    if (hasTokens.current) return;
    hasTokens.current = true;
    void dispatch(setUserTokenKestral(accessToken));
    view.current?.runScript('localStorage.clear()');
    if (isPosted) await clearCookies().catch(logFailure('clearCookies'));
    open(`${liens.DISCONNECT_QORB}?id_token_hint=${idToken}`);
  };

  const decide = (address: string): boolean => {
    const place = placeOf(address, hasSignInPage.current, liens);
    if (place === 'outside') void TokenService.openLinkInAppBrowser(address);
    if (place === 'detour') {
      hasSignInPage.current = false;
      setIsOnDetour(true);
    }
    return place !== 'outside';
  };

  const follow = (address: string) => {
    lastAddress.current = address;
    clearTimeout(restart.current);
    if (isCasCallback(address)) restart.current = setTimeout(() => open(START), CAS_PATIENCE);
    const tokens = givesTokens(address, liens) ? readAddressTokens(address) : undefined;
    if (tokens) void keep(tokens, false);
    else if (isMIRVO && IDENTITY_ROOTS.includes(address)) open(START);
  };

  const receive = ({ text, origin }: PostedMessage) => {
    const tokens = givesTokens(origin ?? lastAddress.current, liens) ? readPostedTokens(text) : undefined;
    if (tokens) void keep(tokens, true);
  };

  return (
    <View style={styles.container}>
      <WebView
        ref={view}
        label="Connexion à votre compte"
        startAddress={START}
        isPrivate
        onRequest={decide}
        onAddressChange={follow}
        onLoad={(address) => {
          if (isSignInPage(address, liens)) hasSignInPage.current = true;
        }}
        onFail={() => setHasFailed(!hasTokens.current)}
        onMessage={receive}
      />
      {hasFailed && <SignInFailure onRetry={begin} />}
    </View>
  );
}

const styles = StyleSheet.create({ container: { flex: 1, backgroundColor: COLORS.PRIMARY_COLOR } });
