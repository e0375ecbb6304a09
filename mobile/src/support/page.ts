import { inScript } from './commands';
import { BASE_URL, SDK_URL } from './service';

const SETTINGS = {
  hideMessageBubble: true,
  position: 'right',
  locale: 'fa',
  useBrowserLanguage: false,
  type: 'standard',
  showUnreadMessagesDialog: false,
};

export const READY = 'gapify:ready';
export const FAILED = 'gapify:failed';
const CLOSE_WINDOW = 'gapify-widget:{"event":"closeWindow"}';

/** Whether a message from the page asks to close it. Its frames say much else. */
export function closesPage(message: string) {
  try {
    const { type, data } = JSON.parse(message) ?? {};
    return type === 'iframe-message' && data === CLOSE_WINDOW;
  } catch {
    return false;
  }
}

type Look = { token: string; theme: string; canvas: string };

/** The page that the service runs in. When this text changes, the conversation is gone from the screen. */
export const buildPage = ({ token, theme, canvas }: Look) => `<!doctype html>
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
<script>
(function () {
  var phone = window.ReactNativeWebView;
  var app = phone || (parent !== window && parent);
  function tell(text) {
    if (phone) phone.postMessage(text);
    else if (app) app.postMessage(text, '*');
  }

  window.gapifySettings = ${inScript({ ...SETTINGS, darkMode: theme })};
  var script = document.createElement('script');
  script.src = ${inScript(SDK_URL)};
  script.defer = true;
  script.async = true;
  script.onload = function () {
    // A network that asks for a sign-in of its own answers with something else.
    if (!window.gapifySDK) return script.onerror();
    window.gapifySDK.run({ websiteToken: ${inScript(token)}, baseUrl: ${inScript(BASE_URL)} });
  };
  script.onerror = function () { tell(${inScript(FAILED)}); };
  var first = document.getElementsByTagName('script')[0];
  first.parentNode.insertBefore(script, first);

  var commands = {
    toggle: function (chat, state) { chat.toggle(state); },
    setColorScheme: function (chat, theme) { if (chat.setColorScheme) chat.setColorScheme(theme); },
    reset: function (chat) { chat.reset(); },
    setUser: function (chat, id, user) {
      if (!chat.user || chat.user.phone_number !== user.phone_number) {
        // A page without an origin has no cookies.
        try {
          document.cookie = 'cw_user_' + chat.websiteToken + '=; Max-Age=0; path=/; SameSite=Lax';
        } catch (error) {}
      }
      chat.setUser(id, user);
    }
  };
  function fillPage() {
    var holder = document.querySelector('.woot-widget-holder');
    if (!holder) return;
    var size = { bottom: '0px', right: '0px', width: '100%', height: '100%' };
    for (var side in size) holder.style.setProperty(side, size[side], 'important');
  }
  window.supportCommand = function (command) {
    if (command.name === 'fillPage') fillPage();
    else if (window.$gapify) commands[command.name].apply(null, [window.$gapify].concat(command.values));
  };

  window.addEventListener('message', function (event) {
    // In a browser the app speaks as the parent, and nobody else may.
    if (!phone && app && event.source === app) window.supportCommand(event.data);
    else tell(JSON.stringify({ type: 'iframe-message', origin: event.origin, data: event.data }));
  });
  window.addEventListener('gapify:ready', function () { tell(${inScript(READY)}); });
  // The key isn't heard outside the frame.
  window.addEventListener('keydown', function (event) {
    if (event.key === 'Escape') tell(${inScript(JSON.stringify({ type: 'iframe-message', data: CLOSE_WINDOW }))});
  });
})();
</script>
</body>
</html>`;
