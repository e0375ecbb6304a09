import { toScriptLiteral } from './commands';

export const READY = 'gapify:ready';
export const FAILED = 'gapify:failed';
export const CLOSE_WINDOW = 'gapify-widget:{"event":"closeWindow"}';

/**
 * Runs in the page of the service. The web app's security policy knows it by its hash, so it is the same in all of
 * them: what differs, it reads from the element "given".
 */
export const PAGE_SCRIPT = `
(function () {
  var phone = window.ReactNativeWebView;
  var app = phone || (parent !== window && parent);
  function tell(text) {
    if (phone) phone.postMessage(text);
    else if (app) app.postMessage(text, '*');
  }

  var given = JSON.parse(document.getElementById('given').textContent);
  window.gapifySettings = given.settings;
  var script = document.createElement('script');
  script.src = given.script;
  script.defer = true;
  script.async = true;
  script.onload = function () {
    // A network that asks for a sign-in of its own answers with something else.
    if (!window.gapifySDK) return script.onerror();
    window.gapifySDK.run(given.service);
  };
  script.onerror = function () { tell(${toScriptLiteral(FAILED)}); };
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
  window.addEventListener('gapify:ready', function () { tell(${toScriptLiteral(READY)}); });
  // The key isn't heard outside the frame.
  window.addEventListener('keydown', function (event) {
    if (event.key === 'Escape') tell(${toScriptLiteral(JSON.stringify({ type: 'iframe-message', data: CLOSE_WINDOW }))});
  });
})();
`;
