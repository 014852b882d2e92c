import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { createRef } from 'react';
import RNCWebViewModule from 'react-native-webview/lib/NativeRNCWebViewModule';
import { Commands } from 'react-native-webview/lib/RNCWebViewNativeComponent';

import { HtmlView } from '../htmlView';
import { FramedForm, WebView, type WebViewHandle } from '.';

// The library's Android component runs for real: only its native half is replaced.
jest.mock('react-native-webview', () => ({
  WebView: jest.requireActual<{ default: unknown }>('react-native-webview/lib/WebView.android').default,
}));
jest.mock('react-native-webview/lib/NativeRNCWebViewModule', () => ({ shouldStartLoadWithLockIdentifier: jest.fn() }));
jest.mock('react-native-webview/lib/RNCWebViewNativeComponent', () => ({
  __esModule: true,
  default: jest.requireActual<{ View: unknown }>('react-native').View,
  Commands: { reload: jest.fn() },
}));

const START = 'https://connexion.example/debut';
const NEXT = 'https://connexion.example/suite';
const OUTSIDE = 'https://ailleurs.example/';

const view = createRef<WebViewHandle>();
const readNativeProps = () => screen.getByLabelText('Connexion').props as Record<string, unknown>;

/** Fires an event with the fields that `createWebViewEvent` in the library's RNCWebViewClient.java gives it. */
function emit(handler: string, url: string, more = {}): void {
  const nativeEvent = { target: 1, url, loading: false, title: '', canGoBack: false, canGoForward: false, ...more };
  const event = { nativeEvent, persist: () => {}, preventDefault: () => {}, isDefaultPrevented: () => true };
  act(() => (readNativeProps()[handler] as (event: unknown) => void)(event));
}

beforeEach(() => {
  jest.clearAllMocks();
  render(<WebView ref={view} label="Connexion" startAddress={START} onRequest={(address) => address !== OUTSIDE} />);
});

test.each([
  ['Android, which names no frame', OUTSIDE, {}, false],
  ['Android, which names no frame', NEXT, {}, true],
  ['the top frame', OUTSIDE, { isTopFrame: true }, false],
  ['an inner frame', OUTSIDE, { isTopFrame: false }, true],
])('a request of %s for %s', (_, address, frame, isLoaded) => {
  emit('onShouldStartLoadWithRequest', address, { lockIdentifier: 3, ...frame });
  expect(RNCWebViewModule.shouldStartLoadWithLockIdentifier).toHaveBeenCalledWith(isLoaded, 3);
});

test('a link to a new window is such a request too', () => {
  expect(readNativeProps().setSupportMultipleWindows).toBe(false);
});

test('the address that has failed is loaded again', () => {
  jest.spyOn(console, 'warn').mockReturnValue();
  emit('onLoadingStart', NEXT);
  emit('onLoadingError', START, { code: -2, description: 'net::ERR_NAME_NOT_RESOLVED' });
  act(() => view.current?.load(START));
  expect(Commands.reload).toHaveBeenCalledTimes(1);
});

test('the first address is a new source once the page has gone elsewhere', () => {
  const { newSource: before } = readNativeProps();
  emit('onLoadingStart', NEXT);
  act(() => view.current?.load(START));
  expect(Commands.reload).not.toHaveBeenCalled();
  expect(readNativeProps().newSource).toMatchObject({ uri: START });
  expect(readNativeProps().newSource).not.toEqual(before);
});

test.each(['onRenderProcessGone', 'onContentProcessDidTerminate'])(
  'a page that the system has ended is shown anew, or reported (%s)',
  (event) => {
    const [onFail, onEnd] = [jest.fn(), jest.fn()];
    render(
      <>
        <HtmlView label="Mail" html="<p>Bonjour</p>" onLinkPress={jest.fn()} />
        <WebView label="Portail" startAddress={START} onFail={onFail} />
        <FramedForm label="Formulaire" address={START} onMessage={jest.fn()} onEnd={onEnd} />
      </>,
    );
    const before = screen.getByLabelText('Mail');
    for (const label of ['Mail', 'Portail', 'Formulaire']) {
      fireEvent(screen.getByLabelText(label), event, { nativeEvent: { didCrash: false } });
    }
    expect(screen.getByLabelText('Mail')).not.toBe(before);
    expect([onFail, onEnd].map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
  },
);
