import Foundation
import Security

/// The session that really sends the app's HTTPS requests, with the installed client certificate.
final class CertificateSession: @unchecked Sendable {
  static let shared = CertificateSession()

  private let lock = NSLock()
  private let running = NSHashTable<URLSessionTask>.weakObjects()
  private var installed: Data?
  private var session = CertificateSession.makeSession(nil)

  /// The cookie settings of React Native's own sessions. No cache: it would outlive a logout.
  static func configuration() -> URLSessionConfiguration {
    let configuration = URLSessionConfiguration.default
    configuration.httpShouldSetCookies = true
    configuration.httpCookieAcceptPolicy = .always
    configuration.httpCookieStorage = .shared
    configuration.urlCache = nil
    return configuration
  }

  /// Installs a base64 PKCS#12 archive and gives nil, or gives the reason why no certificate is installed now.
  func setCertificate(_ text: String?, _ password: String?) -> String? {
    guard let text, let password, !text.isEmpty, !password.isEmpty else {
      present(nil, of: nil)
      return "no certificate or no password"
    }
    let archive = Data(base64Encoded: text, options: .ignoreUnknownCharacters) ?? Data()
    var items: CFArray?
    let status = SecPKCS12Import(archive as CFData, [kSecImportExportPassphrase: password] as CFDictionary, &items)
    guard status == errSecSuccess, let item = (items as? [[String: Any]])?.first,
      let identity = item[kSecImportItemIdentity as String]
    else {
      present(nil, of: nil)
      return "the certificate cannot be opened: \(status)"
    }
    let authorities = Array((item[kSecImportItemCertChain as String] as? [Any] ?? []).dropFirst())
    let credential = URLCredential(
      identity: identity as! SecIdentity,
      certificates: authorities.isEmpty ? nil : authorities,
      persistence: .none
    )
    present(credential, of: archive)
    return nil
  }

  func dataTask(with request: URLRequest) -> URLSessionDataTask {
    lock.withLock {
      let task = session.dataTask(with: request)
      running.add(task)
      return task
    }
  }

  private func present(_ credential: URLCredential?, of archive: Data?) {
    lock.withLock {
      if installed != nil && installed != archive {
        running.allObjects.forEach { $0.cancel() }
      }
      installed = archive
      // A session keeps its connections and TLS sessions, and with them the former user.
      session.finishTasksAndInvalidate()
      session = CertificateSession.makeSession(credential)
    }
  }

  private static func makeSession(_ credential: URLCredential?) -> URLSession {
    URLSession(configuration: configuration(), delegate: Challenges(credential), delegateQueue: nil)
  }
}

/// Answers the request for a client certificate. The system alone judges the server.
private final class Challenges: NSObject, URLSessionDelegate, @unchecked Sendable {
  private let credential: URLCredential?

  init(_ credential: URLCredential?) {
    self.credential = credential
  }

  func urlSession(
    _: URLSession,
    didReceive challenge: URLAuthenticationChallenge,
    completionHandler: @escaping (URLSession.AuthChallengeDisposition, URLCredential?) -> Void
  ) {
    if challenge.protectionSpace.authenticationMethod == NSURLAuthenticationMethodClientCertificate, let credential {
      completionHandler(.useCredential, credential)
    } else {
      completionHandler(.performDefaultHandling, nil)
    }
  }
}
