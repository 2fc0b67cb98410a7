Pod::Spec.new do |s|
  s.name = 'InvitationLinks'
  s.version = '1.0.0'
  s.summary = 'Tells the library of invitation links what opens the application'
  s.author = 'Borvanite'
  s.homepage = 'https://example.com'
  s.source = { git: '' }
  s.platforms = { ios: '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.source_files = '*.swift'
  s.dependency 'ExpoModulesCore'
  s.dependency 'react-native-branch'
end
