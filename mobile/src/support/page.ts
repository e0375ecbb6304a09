import { toScriptLiteral } from './commands';
import { CLOSE_WINDOW, PAGE_SCRIPT } from './pageScript';
import { BASE_URL, SDK_URL } from './service';

const SETTINGS = {
  hideMessageBubble: true,
  position: 'right',
  locale: 'fa',
  useBrowserLanguage: false,
  type: 'standard',
  showUnreadMessagesDialog: false,
};

/** Whether a message from the page asks to close it. Its frames say much else. */
export function isCloseMessage(message: string) {
  try {
    const { type, data } = JSON.parse(message) ?? {};
    return type === 'iframe-message' && data === CLOSE_WINDOW;
  } catch {
    return false;
  }
}

type Look = { token: string; theme: string; canvas: string };

/** The page that the service runs in. When this text changes, the conversation is gone from the screen. */
export const buildSupportPage = ({ token, theme, canvas }: Look) => `<!doctype html>
<html lang="fa">
<head>
<title>Gapify Native</title>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=no">
<style>
html, body { height: 100%; margin: 0; padding: 0; overflow: hidden; background: ${canvas}; color-scheme: ${theme}; }
</style>
</head>
<body>
<script id="given" type="application/json">${toScriptLiteral({
  settings: { ...SETTINGS, darkMode: theme },
  script: SDK_URL,
  service: { websiteToken: token, baseUrl: BASE_URL },
})}</script>
<script>${PAGE_SCRIPT}</script>
</body>
</html>`;
