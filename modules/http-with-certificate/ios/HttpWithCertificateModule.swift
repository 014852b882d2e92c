import ExpoModulesCore

public class HttpWithCertificateModule: Module {
  public func definition() -> ModuleDefinition {
    Name("HttpWithCertificate")

    // Resolves with the error's text, as on Android.
    AsyncFunction("setCertificate") { (data: String?, password: String?) -> String? in
      CertificateSession.shared.setCertificate(data, password)
    }
  }
}
