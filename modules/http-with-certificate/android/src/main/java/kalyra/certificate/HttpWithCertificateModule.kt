package kalyra.certificate

import android.util.Base64
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

class HttpWithCertificateModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("HttpWithCertificate")

    // Resolves with the error's text: Expo would reword a rejection, and the logout compares the words.
    AsyncFunction("setCertificate") { data: String?, password: String? ->
      CertificateSockets.shared().setCertificate(data?.let { decode(it) }, password)
    }
  }

  /** Text that isn't base64 goes on as it is, and is refused like any damaged archive. */
  private fun decode(data: String): ByteArray =
    runCatching { Base64.decode(data, Base64.DEFAULT) }.getOrElse { data.toByteArray() }
}
