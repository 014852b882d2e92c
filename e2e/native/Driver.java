import java.io.BufferedReader;
import java.io.InputStreamReader;
import java.net.InetAddress;
import java.util.Base64;
import java.util.Collections;
import java.util.concurrent.CompletableFuture;
import java.util.concurrent.TimeUnit;
import kalyra.certificate.CertificateSockets;
import okhttp3.OkHttpClient;
import okhttp3.Request;
import okhttp3.Response;
import okhttp3.WebSocket;
import okhttp3.WebSocketListener;

/** Plays the app above the Android module: reads "number verb arguments" by line, and answers "number outcome". */
public class Driver {
  private static final CertificateSockets SOCKETS = CertificateSockets.shared();
  private static final OkHttpClient CLIENT =
      SOCKETS
          .configure(new OkHttpClient.Builder().readTimeout(0, TimeUnit.SECONDS))
          .dns(host -> Collections.singletonList(InetAddress.getLoopbackAddress()))
          .build();

  private static CompletableFuture<String> socketEnd;

  public static void main(String[] options) throws Exception {
    BufferedReader input = new BufferedReader(new InputStreamReader(System.in, "UTF-8"));
    for (String line; (line = input.readLine()) != null; ) {
      String[] words = line.split(" ", -1);
      new Thread(() -> System.out.println(words[0] + " " + answer(words).replace('\n', ' '))).start();
    }
    System.exit(0);
  }

  private static String answer(String[] words) {
    try {
      switch (words[1]) {
        case "install":
          String error = SOCKETS.setCertificate(Base64.getDecoder().decode(words[2]), words[3]);
          return error == null ? "installed" : error;
        case "get":
          try (Response response = CLIENT.newCall(new Request.Builder().url(words[2]).build()).execute()) {
            return response.code() + " " + response.body().string();
          }
        case "limits":
          return CLIENT.connectTimeoutMillis() + " " + CLIENT.readTimeoutMillis() + " " + CLIENT.writeTimeoutMillis();
        case "listen":
          return listen(words[2]).get();
        default:
          return words[1].equals("awaitEnd") ? socketEnd.get() : socketEnd.getNow("open");
      }
    } catch (Exception error) {
      return "failed " + error;
    }
  }

  private static CompletableFuture<String> listen(String address) {
    CompletableFuture<String> opened = new CompletableFuture<>();
    CompletableFuture<String> ended = new CompletableFuture<>();
    socketEnd = ended;
    CLIENT.newWebSocket(
        new Request.Builder().url(address).build(),
        new WebSocketListener() {
          @Override
          public void onOpen(WebSocket socket, Response response) {
            opened.complete("open");
          }

          @Override
          public void onFailure(WebSocket socket, Throwable error, Response response) {
            opened.complete("failed " + error);
            ended.complete("cut");
          }
        });
    return opened;
  }
}
