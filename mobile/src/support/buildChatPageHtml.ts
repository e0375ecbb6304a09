import { toJsonForScript } from './commands';
import { CHAT_PAGE_SCRIPT, CLOSE_CHAT_EVENT } from './pageScript';
import { BASE_URL, SDK_URL } from './service';

const WIDGET_SETTINGS = {
  hideMessageBubble: true,
  position: 'right',
  locale: 'fa',
  useBrowserLanguage: false,
  type: 'standard',
  showUnreadMessagesDialog: false,
};

/** Whether a message asks the app to close the chat. The page also forwards many other messages of the chat service. */
export function isCloseMessage(message: string) {
  try {
    const { type, data } = JSON.parse(message) ?? {};
    return type === 'iframe-message' && data === CLOSE_CHAT_EVENT;
  } catch {
    return false;
  }
}

type PageOptions = { chatAppToken: string; theme: string; backgroundColor: string };

/**
 * Builds the HTML page that runs the chat. If the result changes, `ChatLayer` waits until the chat is closed before it
 * loads the new page, so that an open conversation doesn't disappear.
 */
export const buildChatPageHtml = ({ chatAppToken, theme, backgroundColor }: PageOptions) => `<!doctype html>
<html lang="fa">
<head>
<title>Gapify Native</title>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1.0, maximum-scale=1.0, user-scalable=no">
<style>
html, body { height: 100%; margin: 0; padding: 0; overflow: hidden; background: ${backgroundColor}; color-scheme: ${theme}; }
</style>
</head>
<body>
<script id="config" type="application/json">${toJsonForScript({
  settings: { ...WIDGET_SETTINGS, darkMode: theme },
  script: SDK_URL,
  chatOptions: { websiteToken: chatAppToken, baseUrl: BASE_URL },
})}</script>
<script>${CHAT_PAGE_SCRIPT}</script>
</body>
</html>`;
