const entities: Record<string, string> = { '&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;' }

export const escapeHtml = (text = ''): string =>
  text.replace(/[&<>"]/g, character => entities[character] ?? '')

interface Page {
  title: string
  /** Ready HTML. */
  body: string
  head?: string
  language?: string
}

/**
 * Tells the application around the page what happens in it. On a phone the web view listens, in a
 * browser the window that shows the page in a frame; from another origin that window cannot even read
 * the frame's address, so every page reports its own.
 */
const bridge = `<script>
const post = message => (window.ReactNativeWebView ?? { postMessage: text => parent.postMessage(text, '*') })
  .postMessage(JSON.stringify(message))
if (parent !== window) parent.postMessage(JSON.stringify({ address: location.href }), '*')
</script>`

export const page = ({ title, body, head = '', language = 'en' }: Page): string => `<!doctype html>
<html lang="${language}" dir="${language === 'ar' ? 'rtl' : 'ltr'}">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
${head}
<style>
  body { font: 16px/1.5 system-ui, sans-serif; color: #24233a; margin: 0 auto; padding: 24px 20px; max-width: 640px }
  h1 { font-size: 22px; line-height: 1.3 }
  a, button { color: #6a4be8 }
  .action { display: block; box-sizing: border-box; width: 100%; margin: 12px 0; padding: 12px 16px;
    border: 1px solid #6a4be8; border-radius: 12px; background: #fff; font: inherit; text-align: center;
    text-decoration: none; cursor: pointer }
  .main { background: #6a4be8; color: #fff }
  .quiet { color: #77758c; font-size: 14px }
  img { max-width: 100%; border-radius: 12px }
</style>
${bridge}
${body}
</html>`
