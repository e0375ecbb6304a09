/*
 * Holds the script that runs inside the chat page and the messages it shares with the app. The
 * script reads its config, loads the chat SDK and starts it, then reports to the app whether that
 * worked. Commands come back through `window.runChatCommand`: the handler for window messages
 * calls it for messages from the parent window and forwards other messages to the app. Commands
 * sent before the chat exists are dropped without an error, so the app has to wait for the ready
 * message.
 */
import { toJsonForScript } from './commands';

/**
 * The script posts this text when the page fires its own "gapify:ready" event. That event name is
 * written out separately in the script, so changing this constant changes only the message.
 */
export const READY_MESSAGE = 'gapify:ready';
/**
 * Sent when the SDK can't be loaded, and also when something loads that doesn't define
 * `window.gapifySDK`.
 */
export const PAGE_FAILED_MESSAGE = 'gapify:failed';
/**
 * `isCloseMessage` compares the whole string, so even an extra space would stop a match. The
 * Escape key sends it in the same "iframe-message" wrapper as forwarded messages, so the app
 * handles both alike.
 */
export const CLOSE_CHAT_EVENT = 'gapify-widget:{"event":"closeWindow"}';

/**
 * Runs in the chat page. The web app's Content Security Policy allows this script by its hash, so the text must be the
 * same in every page. Values that differ are read from the JSON in the element with the id "config".
 */
export const CHAT_PAGE_SCRIPT = `
(function () {
  var nativeWebView = window.ReactNativeWebView;
  var messageTarget = nativeWebView || (parent !== window && parent);
  function postToApp(text) {
    if (nativeWebView) nativeWebView.postMessage(text);
    else if (messageTarget) messageTarget.postMessage(text, '*');
  }

  var config = JSON.parse(document.getElementById('config').textContent);
  window.gapifySettings = config.settings;
  var script = document.createElement('script');
  script.src = config.script;
  script.defer = true;
  script.async = true;
  script.onload = function () {
    // A public Wi-Fi can return its sign-in page instead of the script.
    if (!window.gapifySDK) return script.onerror();
    window.gapifySDK.run(config.chatOptions);
  };
  script.onerror = function () { postToApp(${toJsonForScript(PAGE_FAILED_MESSAGE)}); };
  var firstScript = document.getElementsByTagName('script')[0];
  firstScript.parentNode.insertBefore(script, firstScript);

  var commands = {
    toggle: function (chat, state) { chat.toggle(state); },
    setColorScheme: function (chat, theme) { if (chat.setColorScheme) chat.setColorScheme(theme); },
    reset: function (chat) { chat.reset(); },
    setUser: function (chat, id, user) {
      if (!chat.user || chat.user.phone_number !== user.phone_number) {
        // In browsers this page has no origin. Setting a cookie then throws an error.
        try {
          document.cookie = 'cw_user_' + chat.websiteToken + '=; Max-Age=0; path=/; SameSite=Lax';
        } catch (error) {}
      }
      chat.setUser(id, user);
    }
  };
  function expandChatToPage() {
    var widget = document.querySelector('.woot-widget-holder');
    if (!widget) return;
    var fullSize = { bottom: '0px', right: '0px', width: '100%', height: '100%' };
    for (var property in fullSize) widget.style.setProperty(property, fullSize[property], 'important');
  }
  window.runChatCommand = function (command) {
    if (command.name === 'expandChatToPage') expandChatToPage();
    else if (window.$gapify) commands[command.name].apply(null, [window.$gapify].concat(command.args));
  };

  window.addEventListener('message', function (event) {
    // In browsers, only the app in the parent window may send commands. All other messages are passed on to the app.
    if (!nativeWebView && messageTarget && event.source === messageTarget) window.runChatCommand(event.data);
    else postToApp(JSON.stringify({ type: 'iframe-message', origin: event.origin, data: event.data }));
  });
  window.addEventListener('gapify:ready', function () { postToApp(${toJsonForScript(READY_MESSAGE)}); });
  // The app doesn't receive keyboard events from this frame, so send it a close request.
  window.addEventListener('keydown', function (event) {
    if (event.key === 'Escape') postToApp(${toJsonForScript(JSON.stringify({ type: 'iframe-message', data: CLOSE_CHAT_EVENT }))});
  });
})();
`;
