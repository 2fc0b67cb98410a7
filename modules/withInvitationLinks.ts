/*
 * Writes the same key into both native projects, as a meta-data item of the Android manifest and
 * as entries of the iPhone's Info.plist, which also receives the domain.
 */
import type { ExpoConfig } from 'expo/config'
import { AndroidConfig, withAndroidManifest, withInfoPlist } from 'expo/config-plugins'

const { addMetaDataItemToMainApplication, getMainApplicationOrThrow } = AndroidConfig.Manifest

/** Puts the account of the invitation links where their library looks for it. */
export const withInvitationLinks = (config: ExpoConfig, key: string, domain: string): ExpoConfig => {
  // Without a key neither project is touched.
  if (!key) return config
  const onAndroid = withAndroidManifest(config, project => {
    addMetaDataItemToMainApplication(
      getMainApplicationOrThrow(project.modResults),
      'io.branch.sdk.BranchKey',
      key,
    )
    return project
  })
  return withInfoPlist(onAndroid, project => {
    // Other entries stay, but these two are replaced whole.
    Object.assign(project.modResults, { branch_key: { live: key }, branch_universal_link_domains: [domain] })
    return project
  })
}
