package kalyra.certificate;

import java.io.ByteArrayInputStream;
import java.io.IOException;
import java.net.InetAddress;
import java.net.Socket;
import java.security.GeneralSecurityException;
import java.security.KeyStore;
import java.security.Principal;
import java.security.PrivateKey;
import java.security.cert.Certificate;
import java.security.cert.X509Certificate;
import java.util.Arrays;
import java.util.Collections;
import java.util.Set;
import java.util.WeakHashMap;
import java.util.concurrent.TimeUnit;
import javax.net.ssl.KeyManager;
import javax.net.ssl.SSLContext;
import javax.net.ssl.SSLEngine;
import javax.net.ssl.SSLSocketFactory;
import javax.net.ssl.TrustManager;
import javax.net.ssl.TrustManagerFactory;
import javax.net.ssl.X509ExtendedKeyManager;
import javax.net.ssl.X509TrustManager;
import okhttp3.ConnectionPool;
import okhttp3.OkHttpClient;

/**
 * The TLS sockets of all HTTP clients of the app, which present the installed client certificate.
 * It imports the JDK and OkHttp only, so that the tests compile and run it without Android.
 */
public final class CertificateSockets extends SSLSocketFactory {
  private static final String NO_CERTIFICATE = "no certificate or no password";

  /** How long a server may say nothing, in seconds. The live connection's requests are silent for 25. */
  private static final int SILENCE = 60;

  private static CertificateSockets shared;

  private final ConnectionPool pool = new ConnectionPool();
  private final X509TrustManager systemTrust;
  /** The plain sockets under the TLS ones: closing them never waits for a running write. */
  private final Set<Socket> made = Collections.newSetFromMap(new WeakHashMap<>());

  private Identity identity;
  private SSLSocketFactory current;

  public static synchronized CertificateSockets shared() {
    if (shared == null) shared = new CertificateSockets();
    return shared;
  }

  private CertificateSockets() {
    try {
      TrustManagerFactory trust = TrustManagerFactory.getInstance(TrustManagerFactory.getDefaultAlgorithm());
      trust.init((KeyStore) null);
      systemTrust = (X509TrustManager) trust.getTrustManagers()[0];
    } catch (GeneralSecurityException error) {
      throw new IllegalStateException("The system has no trust store.", error);
    }
    current = createFactory(null);
  }

  /** React Native sets no time limits: a picture from a silent server would be waited for without end. */
  public OkHttpClient.Builder configure(OkHttpClient.Builder builder) {
    return builder
        .connectionPool(pool)
        .sslSocketFactory(this, systemTrust)
        .connectTimeout(SILENCE, TimeUnit.SECONDS)
        .readTimeout(SILENCE, TimeUnit.SECONDS)
        .writeTimeout(SILENCE, TimeUnit.SECONDS);
  }

  /** Installs a PKCS#12 archive and gives null, or gives the reason why no certificate is installed now. */
  public String setCertificate(byte[] archive, String password) {
    if (archive == null || archive.length == 0 || password == null || password.isEmpty()) {
      present(null);
      return NO_CERTIFICATE;
    }
    try {
      present(Identity.open(archive, password.toCharArray()));
      return null;
    } catch (GeneralSecurityException | IOException | RuntimeException error) {
      present(null);
      return "the certificate cannot be opened: " + error.getClass().getSimpleName();
    }
  }

  private synchronized void present(Identity next) {
    boolean isFormerGone = identity != null && (next == null || !Arrays.equals(identity.chain, next.chain));
    identity = next;
    // A new context each time: the old one would resume its sessions, as the former user.
    current = createFactory(next);
    // `evictAll` closes idle connections only. A busy one would go on sending requests with the former user's
    // certificate, so its socket is closed here.
    if (isFormerGone) closeSockets();
    pool.evictAll();
  }

  private void closeSockets() {
    for (Socket socket : made) {
      try {
        socket.close();
      } catch (IOException alreadyBroken) {
        // The socket is already broken: there is nothing left to close.
      }
    }
    made.clear();
  }

  private SSLSocketFactory createFactory(Identity presented) {
    try {
      SSLContext context = SSLContext.getInstance("TLS");
      KeyManager[] keys = presented == null ? new KeyManager[0] : new KeyManager[] {presented};
      context.init(keys, new TrustManager[] {systemTrust}, null);
      return context.getSocketFactory();
    } catch (GeneralSecurityException error) {
      throw new IllegalStateException("The system has no TLS.", error);
    }
  }

  @Override
  public synchronized Socket createSocket(Socket plain, String host, int port, boolean autoClose) throws IOException {
    made.add(plain);
    return current.createSocket(plain, host, port, autoClose);
  }

  @Override
  public Socket createSocket(String host, int port) throws IOException {
    return createSocket(new Socket(host, port), host, port, true);
  }

  @Override
  public Socket createSocket(String host, int port, InetAddress local, int localPort) throws IOException {
    return createSocket(new Socket(host, port, local, localPort), host, port, true);
  }

  @Override
  public Socket createSocket(InetAddress host, int port) throws IOException {
    return createSocket(new Socket(host, port), host.getHostName(), port, true);
  }

  @Override
  public Socket createSocket(InetAddress host, int port, InetAddress local, int localPort) throws IOException {
    return createSocket(new Socket(host, port, local, localPort), host.getHostName(), port, true);
  }

  @Override
  public synchronized String[] getDefaultCipherSuites() {
    return current.getDefaultCipherSuites();
  }

  @Override
  public synchronized String[] getSupportedCipherSuites() {
    return current.getSupportedCipherSuites();
  }

  /** Offers its one certificate to every server that asks, whichever authorities the server names. */
  private static final class Identity extends X509ExtendedKeyManager {
    private static final String ALIAS = "client";

    private final PrivateKey key;
    private final X509Certificate[] chain;

    private Identity(PrivateKey key, Certificate[] chain) {
      this.key = key;
      this.chain = Arrays.copyOf(chain, chain.length, X509Certificate[].class);
    }

    static Identity open(byte[] archive, char[] password) throws GeneralSecurityException, IOException {
      KeyStore store = KeyStore.getInstance("PKCS12");
      store.load(new ByteArrayInputStream(archive), password);
      for (String alias : Collections.list(store.aliases())) {
        if (store.isKeyEntry(alias)) {
          return new Identity((PrivateKey) store.getKey(alias, password), store.getCertificateChain(alias));
        }
      }
      throw new GeneralSecurityException("The archive holds no key.");
    }

    @Override
    public String chooseClientAlias(String[] keyTypes, Principal[] issuers, Socket socket) {
      return Arrays.asList(keyTypes).contains(key.getAlgorithm()) ? ALIAS : null;
    }

    @Override
    public String chooseEngineClientAlias(String[] keyTypes, Principal[] issuers, SSLEngine engine) {
      return chooseClientAlias(keyTypes, issuers, null);
    }

    @Override
    public String[] getClientAliases(String keyType, Principal[] issuers) {
      return new String[] {ALIAS};
    }

    @Override
    public X509Certificate[] getCertificateChain(String alias) {
      return chain.clone();
    }

    @Override
    public PrivateKey getPrivateKey(String alias) {
      return key;
    }

    @Override
    public String chooseServerAlias(String keyType, Principal[] issuers, Socket socket) {
      return null;
    }

    @Override
    public String[] getServerAliases(String keyType, Principal[] issuers) {
      return null;
    }
  }
}
