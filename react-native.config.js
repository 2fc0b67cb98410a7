/** On Android our own package stands for that of the web view: `modules/web-pages` says why. */
export default {
  dependencies: {
    'react-native-webview': {
      platforms: {
        android: {
          packageImportPath: 'import com.borvanite.webpages.WebPagesPackage;',
          packageInstance: 'new WebPagesPackage()',
        },
      },
    },
  },
}
