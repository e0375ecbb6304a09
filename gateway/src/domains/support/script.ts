/**
 * Simulates the widget of the chat service. It greets the user by name. It reports to the gateway which of its
 * functions the app calls, for tests. It also tries to read the app's data and reports what it finds, which must be
 * nothing.
 */
export const SIMULATED_CHAT_WIDGET_SCRIPT = `(() => {
  const CSS = \`
    .woot-widget-holder { position: fixed; right: 20px; bottom: 20px; width: 300px; height: 400px; display: none;
      background: #fff; color: #342f38; }
    .woot-widget-holder.dark { background: #151217; color: #f7f2f8; }
    .woot-widget-holder.open { display: flex; flex-direction: column; font: 14px/1.8 Vazir, Tahoma, sans-serif; }
    .woot-widget-holder header { display: flex; align-items: center; justify-content: space-between; padding: 12px 16px;
      background: #7b3fa8; color: #fff; }
    .woot-widget-holder button { min-width: 44px; height: 44px; border: 0; background: none; color: inherit; font: inherit; }
    .woot-widget-holder p { align-self: flex-end; max-width: 80%; margin: 16px; padding: 8px 14px; border-radius: 16px;
      background: #f3edf8; }
    .woot-widget-holder.dark p { background: #35243f; }
    .woot-widget-holder input { box-sizing: border-box; width: calc(100% - 32px); height: 44px; margin: auto 16px 16px;
      padding: 0 14px; border: 1px solid #9a999b; border-radius: 22px; background: none; color: inherit; font: inherit; }
  \`;

  let chatServiceUrl = '';
  let lastReport = Promise.resolve();
  // Send one report after the other, so that tests see them in order. The mode "no-cors" avoids a preflight request.
  const reportFunctionCall = (call, ...values) => {
    const body = JSON.stringify({ call, values });
    const sendReport = () => fetch(chatServiceUrl + '/calls', { method: 'POST', mode: 'no-cors', body });
    lastReport = lastReport.then(sendReport).catch(() => {});
  };

  const readAppData = () =>
    [
      () => JSON.stringify(localStorage),
      () => JSON.stringify(parent.localStorage),
      () => document.cookie,
      () => parent.document.title,
    ].flatMap((readValue) => {
      try {
        return [readValue()];
      } catch {
        return [];
      }
    });

  window.gapifySDK = {
    run({ websiteToken, baseUrl }) {
      chatServiceUrl = baseUrl;
      reportFunctionCall('run', { websiteToken, baseUrl });
      reportFunctionCall('probe', ...readAppData());

      const createElement = (name, fields) => Object.assign(document.createElement(name), fields);
      const holder = createElement('div', { className: 'woot-widget-holder', dir: 'rtl' });
      const header = createElement('header');
      const greeting = createElement('p');
      const closeButton = createElement('button', { textContent: '✕', ariaLabel: 'بستن گفتگو' });
      closeButton.onclick = () => window.postMessage('gapify-widget:{"event":"closeWindow"}', '*');
      header.append(createElement('strong', { textContent: 'پشتیبانی' }), closeButton);
      holder.append(header, greeting, createElement('input', { placeholder: 'پیام شما', ariaLabel: 'پیام شما' }));
      document.head.append(createElement('style', { textContent: CSS }));
      document.body.append(holder);

      const showGreeting = (name) => {
        greeting.replaceChildren('سلام ', createElement('bdi', { textContent: name }), '! چطور می‌توانیم کمک کنیم؟');
      };
      showGreeting('');
      window.$gapify = {
        websiteToken,
        toggle(state) {
          reportFunctionCall('toggle', state);
          holder.classList.toggle('open', state === 'open');
        },
        setUser(id, user) {
          reportFunctionCall('setUser', id, user);
          this.user = user;
          showGreeting(user.name);
        },
        setColorScheme(name) {
          reportFunctionCall('setColorScheme', name);
          holder.classList.toggle('dark', name === 'dark');
        },
        reset() {
          reportFunctionCall('reset');
          this.user = undefined;
          showGreeting('');
        },
      };
      window.dispatchEvent(new Event('gapify:ready'));
    },
  };
})();
`;
