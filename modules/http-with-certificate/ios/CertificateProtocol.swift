import Foundation

/// Takes an HTTPS request from a session whose delegate knows no certificate, and sends it in `CertificateSession`.
final class CertificateProtocol: URLProtocol, URLSessionDataDelegate, @unchecked Sendable {
  private var sent: URLSessionDataTask?

  override class func canInit(with request: URLRequest) -> Bool {
    request.url?.scheme?.lowercased() == "https"
  }

  override class func canonicalRequest(for request: URLRequest) -> URLRequest {
    request
  }

  override func startLoading() {
    var copy = request
    // The body arrives as a stream, which a retry or a redirection could not read again.
    if let stream = request.httpBodyStream {
      guard let body = Self.read(stream) else {
        client?.urlProtocol(self, didFailWithError: stream.streamError ?? URLError(.requestBodyStreamExhausted))
        return
      }
      copy.httpBody = body
    }
    let task = CertificateSession.shared.dataTask(with: copy)
    task.delegate = self
    sent = task
    task.resume()
  }

  override func stopLoading() {
    sent?.cancel()
    sent = nil
  }

  func urlSession(
    _: URLSession,
    dataTask _: URLSessionDataTask,
    didReceive response: URLResponse,
    completionHandler: @escaping (URLSession.ResponseDisposition) -> Void
  ) {
    client?.urlProtocol(self, didReceive: response, cacheStoragePolicy: .notAllowed)
    completionHandler(.allow)
  }

  func urlSession(_: URLSession, dataTask _: URLSessionDataTask, didReceive data: Data) {
    client?.urlProtocol(self, didLoad: data)
  }

  func urlSession(_: URLSession, task _: URLSessionTask, didCompleteWithError error: Error?) {
    if let error {
      client?.urlProtocol(self, didFailWithError: error)
    } else {
      client?.urlProtocolDidFinishLoading(self)
    }
  }

  func urlSession(
    _: URLSession,
    task _: URLSessionTask,
    willPerformHTTPRedirection _: HTTPURLResponse,
    newRequest: URLRequest,
    completionHandler: @escaping (URLRequest?) -> Void
  ) {
    // Expo's fetch marks the requests that must stop at a redirection.
    let shouldFollow = URLProtocol.property(forKey: "shouldFollowRedirects", in: request) as? Bool ?? true
    completionHandler(shouldFollow ? newRequest : nil)
  }

  private static func read(_ stream: InputStream) -> Data? {
    stream.open()
    defer { stream.close() }
    var body = Data()
    var buffer = [UInt8](repeating: 0, count: 65_536)
    while true {
      let count = stream.read(&buffer, maxLength: buffer.count)
      if count < 0 { return nil }
      if count == 0 { return body }
      body.append(buffer, count: count)
    }
  }
}
