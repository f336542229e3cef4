/**
 * How a page inside the application reports itself
 * ================================================
 * The application shows these pages in a web view. On a phone it sees every address and reads the cookies itself. In
 * a browser it shows them in a frame whose address it cannot read, so every page says where it is as soon as it loads:
 *
 *   window.parent.postMessage({ source: 'orvane-web-view', url, cookies? }, openerOrigin)
 *
 * `url` is the page's address. `cookies` is there on the last page only: `token`, `sso_session`, `mangled_id`,
 * `is_vendor` and `ov_user`, the same five that the page's answer has set.
 *
 * The Google page opens in a window of its own (or in a frame) and answers with the chosen account:
 *
 *   window.opener.postMessage({ source: 'orvane-google', idToken, email, name }, openerOrigin)
 *
 * `openerOrigin` is the `opener` of the address, for example `?opener=http://localhost:8081`, or else the page that led
 * here. Only when the browser tells neither is it "*".
 */

export interface Choice {
  name: string;
  email: string;
  /** Where the choice leads: an address without `opener`, which the page adds. */
  href?: string;
  /** The message that the choice posts to the opener instead of following a link. */
  message?: Record<string, unknown>;
}

function escape(text: string): string {
  return text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);
}

function json(value: unknown): string {
  return JSON.stringify(value).replaceAll('<', '\\u003c');
}

const style = `
  * { box-sizing: border-box; margin: 0 }
  body { font: 16px/1.4 system-ui, sans-serif; color: #1a1a1a; background: #f7fafc; padding: 24px 16px }
  main { max-width: 400px; margin: 0 auto; background: #fff; border-radius: 20px; padding: 24px;
    box-shadow: 0 6px 20px #1a1a1a12 }
  small { color: #595959; font-size: 14px; overflow-wrap: anywhere }
  h1 { font-size: 20px; line-height: 1.25; margin: 4px 0 16px }
  button { display: flex; align-items: center; gap: 12px; width: 100%; min-height: 64px; padding: 8px 4px; border: 0;
    border-top: 1px solid #e8e8e8; background: none; font: inherit; color: inherit; text-align: left; cursor: pointer }
  button:hover { background: #f7fafc } b { display: block; font-weight: 600 }
  i { flex: none; width: 40px; height: 40px; border-radius: 20px; background: #ffe4df; color: #b3142a; font-style: normal;
    font-weight: 600; display: grid; place-items: center }`;

const script = `
  const own = location.origin;
  const led = document.referrer && new URL(document.referrer).origin;
  const opener = new URLSearchParams(location.search).get('opener') || (led && led !== own ? led : '');
  const tell = (message) => {
    for (const target of new Set([window.opener, window.parent])) {
      if (target && target !== window) target.postMessage(message, opener || '*');
    }
  };
  for (const button of document.querySelectorAll('button')) {
    button.onclick = () => {
      if (button.dataset.message) return tell(JSON.parse(button.dataset.message));
      const next = new URL(button.dataset.href, own);
      if (opener) next.searchParams.set('opener', opener);
      location.assign(next);
    };
  }`;

export function page(
  title: string,
  subtitle: string,
  choices: Choice[] = [],
  cookies?: Record<string, string>,
): string {
  const buttons = choices.map(({ name, email, href, message }) => {
    const data = message ? `data-message="${escape(json(message))}"` : `data-href="${escape(href ?? '')}"`;
    return `<button ${data}><i>${escape(name.slice(0, 1))}</i><span><b>${escape(name)}</b><small>${escape(email)}</small></span></button>`;
  });
  return `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escape(title)}</title><style>${style}</style>
<main><small>${escape(subtitle)}</small><h1>${escape(title)}</h1>${buttons.join('')}</main>
<script>${script}
  tell({ source: 'orvane-web-view', url: location.href${cookies ? `, cookies: ${json(cookies)}` : ''} });
</script></html>`;
}
