import Expo
import ExpoModulesCore
import React

/// Leads the requests of React Native and of Expo's fetch through `CertificateProtocol`.
public class HttpWithCertificateSubscriber: ExpoAppDelegateSubscriber {
  public func application(
    _ application: UIApplication,
    willFinishLaunchingWithOptions launchOptions: [UIApplication.LaunchOptionsKey: Any]? = nil
  ) -> Bool {
    RCTSetCustomNSURLSessionConfigurationProvider { interceptedConfiguration() }
    ExpoFetchCustomExtension.setCustomURLSessionConfigurationProvider { interceptedConfiguration() }
    return true
  }
}

private func interceptedConfiguration() -> URLSessionConfiguration {
  let configuration = CertificateSession.configuration()
  configuration.protocolClasses = [CertificateProtocol.self] + (configuration.protocolClasses ?? [])
  return configuration
}
