Pod::Spec.new do |s|
  s.name             = 'HttpWithCertificate'
  s.version          = '1.0.0'
  s.summary          = "Presents the device's client certificate with every request of the app."
  s.author           = 'Kalyra'
  s.homepage         = 'https://kalyra.example'
  s.license          = { type: 'Proprietary' }
  s.platforms        = { ios: '16.4' }
  s.swift_version    = '5.9'
  s.source           = { git: '' }
  s.static_framework = true

  s.dependency 'Expo'
  s.dependency 'ExpoModulesCore'
  s.dependency 'React-Core'
  s.dependency 'React-RCTNetwork'

  s.source_files        = '*.swift'
  s.pod_target_xcconfig = { 'DEFINES_MODULE' => 'YES' }
end
