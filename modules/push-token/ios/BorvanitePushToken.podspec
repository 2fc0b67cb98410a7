Pod::Spec.new do |s|
  s.name = 'BorvanitePushToken'
  s.version = '1.0.0'
  s.summary = 'The token by which push messages reach an iPhone'
  s.author = 'Borvanite'
  s.homepage = 'https://example.com'
  s.source = { git: '' }
  s.platforms = { ios: '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.source_files = '*.swift'
  s.dependency 'ExpoModulesCore'
  s.dependency 'FirebaseCore', '~> 12.0'
  s.dependency 'FirebaseMessaging', '~> 12.0'
end
