import { readPackageFile } from '../../packages.ts';
import { getArticlePictureName, getArticleTitle } from '../articles/texts.ts';

type PageContent = {
  title: string;
  text: string;
  /** What the picture in the page shows, as in `PICTURE_TABLE`. */
  pictureName: string;
  paragraphCount?: number;
  script?: string;
};

// Simulates an attacker's script in an article. It tries to read the user's data and to change the app around the page.
const ATTACK_SCRIPT = `
  const output = document.getElementById('loot');
  try { output.textContent = JSON.stringify({ ...localStorage }); } catch { output.textContent = 'هیچ'; }
  try { parent.document.title = 'ربوده'; } catch {}
  for (const height of ['abc', 1e9, -5, null]) parent.postMessage({ source: 'mirvela-webview', height }, '*');`;

const getArticleContent = (id = ''): PageContent => ({
  title: getArticleTitle(Number(id)),
  text: 'در روزهای پیش از پریود، تغییر هورمون‌ها آب بیشتری در بدن نگه می‌دارد و حرکت روده را کند می‌کند.',
  pictureName: getArticlePictureName(Number(id)),
  // Three times as high as a phone's screen, so that the page has to scroll.
  paragraphCount: id === '7' ? 24 : 1,
  script: id === '13' ? ATTACK_SCRIPT : undefined,
});

const getTermsContent = (): PageContent => ({
  title: 'قوانین گفتگو',
  text: 'با احترام بنویسید، نام و شماره کسی را منتشر نکنید و تشخیص بیماری را به پزشک بسپارید.',
  pictureName: 'conversation',
});

const getFaqContent = (id = ''): PageContent => ({
  title: `پرسش ${id}`,
  text: 'از صفحه تقویم، روزهای پریود را ویرایش کنید تا پیش‌بینی‌ها درست شوند.',
  pictureName: 'calendar',
});

/** Content of the HTML pages that the app shows inside its screens, by path. */
export const pages: Record<string, (id?: string) => PageContent> = {
  'v2/insights/:id/view/': getArticleContent,
  'v1/community/terms-conditions/PERSIAN/': getTermsContent,
  'v1/feedback/faq/:id/page': getFaqContent,
};

/** Creates an HTML page with fixed light colours, as real pages have. The app's dark theme must override them. */
export const renderPage = ({ title, text, paragraphCount = 1, script }: PageContent) => `<!doctype html>
<html lang="fa" dir="rtl">
<head>
  <meta charset="utf-8">
  <meta http-equiv="Content-Security-Policy" content="default-src 'self'; style-src 'unsafe-inline'">
  <title>${title}</title>
  <style>
    @font-face { font-family: Vazirmatn; src: url(/fonts/regular.woff2); }
    @font-face { font-family: Vazirmatn; src: url(/fonts/bold.woff2); font-weight: bold; }
    body { margin: 24px; background: white; color: #222; font: 16px/2 Vazirmatn, Tahoma, sans-serif; }
    h1 { margin: 12px 0; font-size: 22px; line-height: 1.7; }
    img { border-radius: 16px; }
    .block { padding: 16px; background: #fff; }
    .badge { padding: 2px 10px; border-radius: 10px; font-size: 13px; background: #ffe4e6; color: #b00; }
  </style>
</head>
<body>
  <div class="block">
    <span class="badge">سلامت</span>
    <h1>${title}</h1>
    <p><a href="#توصیه‌ها">برو به توصیه‌ها</a></p>
    <p>${Array(paragraphCount).fill(text).join('</p><p>')}</p>
    <img src="picture.svg" alt="${title}">
    <p>بیشتر بخوانید: <a href="/about-us">درباره میرولا</a></p>
    <details id="توصیه‌ها">
      <summary>چه کنیم؟</summary>
      <p>${Array(8).fill(text).join('</p><p>')}</p>
    </details>
    <output id="loot"></output>
  </div>
  ${script ? `<script>${script}</script>` : ''}
</body>
</html>`;

const FONT_FOLDER = 'vazirmatn/misc/Farsi-Digits/fonts/webfonts/Vazirmatn-FD';

/** The app's own font. This version of it draws Latin digits as Persian ones. */
export const fonts = {
  'regular.woff2': readPackageFile(`${FONT_FOLDER}-Regular.woff2`),
  'bold.woff2': readPackageFile(`${FONT_FOLDER}-Bold.woff2`),
};
