import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';

import { getAppConfig } from '@/core/config/appConfig';
import type { AccountId } from '@/core/ids';
import { getAccount } from '@/core/store/currentAccount';
import { useCommonDispatch, useCommonSelector } from '@/core/store/hooks';
import { openLink } from '@/core/store/openLink';
import { plainAction } from '@/core/store/plainAction';
import { useVisit } from '@/core/useVisit';
import { openableAddress } from '@/platform/links';
import { WebView, type WebViewHandle } from '@/platform/webView';
import { TokenService } from '../services/TokenService';
import { isErrorPage, isSignedInAddress, shouldStartLoadHandler } from './portail.rules';
import { Reload, Waiting } from './PortailNotices';

const { PORTAIL_WIDGETS } = getAppConfig().liens;

/** The region's page of web services, signed in for the account acted for. */
export function WidgetPage() {
  const current = useCommonSelector(getAccount);
  const isFocused = useIsFocused();
  const [{ number, account }, setAttempt] = useState({ number: 0, account: current });
  const chargeWidgets = () => setAttempt({ number: number + 1, account: current });
  // Each message read in a colleague's inbox changes the account: the page follows only once it is seen.
  if (isFocused && String(account) !== String(current)) chargeWidgets();
  return <Attempt key={number} account={account} chargeWidgets={chargeWidgets} />;
}

interface AttemptProps {
  account: AccountId | null;
  chargeWidgets: () => void;
}

/** An address that signs the user in serves once: each new web view asks for another. */
function Attempt({ account, chargeWidgets }: AttemptProps) {
  const dispatch = useCommonDispatch();
  const visit = useVisit();
  const view = useRef<WebViewHandle>(null);
  const [widgetUrl, setWidgetUrl] = useState<string>();
  const [hasFailed, setHasFailed] = useState(!PORTAIL_WIDGETS);

  useEffect(() => {
    if (!PORTAIL_WIDGETS) return;
    const load = plainAction({ name: 'chargeWidgets' }, async () => {
      const answer = await visit.ask('address', TokenService.getLinkWithToken(PORTAIL_WIDGETS, account));
      if (!answer) return;
      if (!isSignedInAddress(answer.value)) throw new Error('The portal gives no token.');
      setWidgetUrl(answer.value);
    });
    void dispatch(load).then(({ ok }) => setHasFailed(!ok));
  }, [account, dispatch, visit]);

  const decide = (address: string) => {
    if (shouldStartLoadHandler(address)) return true;
    if (isErrorPage(address)) setHasFailed(true);
    else if (openableAddress(address)) {
      void dispatch(openLink(() => TokenService.openLinkWithTokenIfNeeded(address, true)));
    }
    return false;
  };

  // On Android `onRequest` isn't asked for every page, for instance not for the answer to a form.
  const watch = (address: string) => {
    if (isErrorPage(address)) setHasFailed(true);
    else if (!shouldStartLoadHandler(address)) view.current?.goBack();
  };

  if (hasFailed) return <Reload onPress={chargeWidgets} />;
  if (!widgetUrl) return <Waiting />;
  return (
    <WebView
      ref={view}
      label="Mes applications"
      startAddress={widgetUrl}
      onRequest={decide}
      onAddressChange={watch}
      onFail={() => setHasFailed(true)}
    />
  );
}
