Pod::Spec.new do |s|
  s.name = 'BorvaniteCalls'
  s.version = '1.0.0'
  s.summary = 'Calls on the call screen of the system'
  s.author = 'Borvanite'
  s.homepage = 'https://example.com'
  s.source = { git: '' }
  s.platforms = { ios: '16.4' }
  s.swift_version = '5.9'
  s.static_framework = true
  s.source_files = '*.swift'
  s.resources = 'logo_callkit.png'
  s.frameworks = 'AVFoundation', 'CallKit', 'PushKit', 'UIKit'
  s.dependency 'ExpoModulesCore'
  s.dependency 'JitsiWebRTC'
end
