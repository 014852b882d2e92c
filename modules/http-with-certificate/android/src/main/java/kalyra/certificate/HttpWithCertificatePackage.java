package kalyra.certificate;

import android.app.Application;
import android.content.Context;
import com.facebook.react.modules.network.OkHttpClientProvider;
import expo.modules.core.interfaces.ApplicationLifecycleListener;
import expo.modules.core.interfaces.Package;
import java.util.Collections;
import java.util.List;

/** Puts the certificate's sockets under every HTTP client of the app, before the first one is made. */
public class HttpWithCertificatePackage implements Package {
  @Override
  public List<? extends ApplicationLifecycleListener> createApplicationLifecycleListeners(Context context) {
    return Collections.singletonList(
        new ApplicationLifecycleListener() {
          @Override
          public void onCreate(Application application) {
            // Expo's fetch needs the cookie container of React Native's own builder.
            OkHttpClientProvider.setOkHttpClientFactory(
                () -> CertificateSockets.shared().configure(OkHttpClientProvider.createClientBuilder()).build());
          }
        });
  }
}
