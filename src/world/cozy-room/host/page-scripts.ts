import { ownText } from '@/core/texts';
import type { CozyRoomPerformanceProfile } from './performance';

/** The paper that app and page share, so that nothing else shows while one takes the other's place. */
export const PAPER = '#F7F1EB';

/** A value within a script: no text of a page can end the script or its line. */
const written = (value: unknown) =>
  JSON.stringify(value).replace(
    /[<\u2028\u2029]/g,
    (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`,
  );

const tell = (event: string, detail: unknown) =>
  `window.dispatchEvent(new CustomEvent('${event}',{detail:${written(detail)}}));`;

export const visibilityScript = (visible: boolean) =>
  `document.documentElement.dataset.cozyRoomHostVisible='${visible}';` +
  tell('cozy-room-host-visibility', { visible });

/** From then on the page's failures are its own business. */
export const bootCompleteScript =
  'if(window.__COZY_ROOM_BOOT_DIAGNOSTICS__)window.__COZY_ROOM_BOOT_DIAGNOSTICS__.complete=true;';

/** Tells the page how much it may ask of the phone; the first time it also watches over its start. */
export const cozyRoomPerformanceBootstrapScript = (profile: CozyRoomPerformanceProfile) => `
window.__COZY_ROOM_PERFORMANCE__=${written(profile)};
${tell('cozy-room-performance', profile)}
(function(){
  if(window.__COZY_ROOM_BOOT_DIAGNOSTICS__)return;
  var boot=window.__COZY_ROOM_BOOT_DIAGNOSTICS__={complete:false,failed:false};
  function post(message){
    if(window.ReactNativeWebView)window.ReactNativeWebView.postMessage(JSON.stringify(message));
  }
  function stage(properties){
    post({action:'analytics',eventName:'cozy_room_boot_stage',properties:properties});
  }
  function report(type,message){
    if(boot.complete||boot.failed)return;
    boot.failed=true;
    stage({stage:'runtime_error',error_type:type});
    post({action:'room_error',message:message||${written(ownText('梦屋页面启动失败，请更新系统 WebView 后重试'))}});
  }
  post({action:'room_loading',progress:24,label:${written(ownText('梦屋页面已打开'))}});
  var version=/(?:Chrome|CriOS)\\/([\\d.]+)/.exec(navigator.userAgent);
  stage({stage:'html_bootstrap',webview_version:version?version[1]:'unknown'});
  window.addEventListener('error',function(event){
    if(event.error||event.filename)report('window_error',event.message||${written(ownText('梦屋页面脚本执行失败'))});
  },true);
  window.addEventListener('unhandledrejection',function(event){
    report('unhandled_rejection',event.reason&&event.reason.message||${written(ownText('梦屋页面初始化失败'))});
  });
})();`;

// ---- one phone shows the web view's own layer first: there the page covers itself while it loads ----

const COVER = 'cozy-room-visible-bootstrap';
const cover = `document.getElementById('${COVER}')`;

export const visibleBootstrapOverlayScript = () => `(function(){
  function add(){
    if(${cover})return;
    var style=document.createElement('style');
    style.textContent='@keyframes cozyRoomVisibleBootstrapSpin{to{transform:rotate(360deg)}}';
    document.head.appendChild(style);
    var cover=document.createElement('div');
    cover.id='${COVER}';
    cover.setAttribute('role','status');
    cover.setAttribute('aria-live','polite');
    cover.style.cssText='position:fixed;inset:0;z-index:2147483647;display:flex;flex-direction:column;gap:12px;align-items:center;justify-content:center;background:${PAPER};color:#575656;font:14px/20px system-ui';
    cover.innerHTML='<div style="width:30px;height:30px;border-radius:50%;border:3px solid #E2ECB4;border-top-color:#84AC33;animation:cozyRoomVisibleBootstrapSpin .8s linear infinite"></div><div data-cozy-room-bootstrap-label></div><div data-cozy-room-bootstrap-progress>0%</div>';
    cover.querySelector('[data-cozy-room-bootstrap-label]').textContent=${written(ownText('正在收拾梦屋'))};
    document.body.appendChild(cover);
  }
  if(document.readyState==='loading')document.addEventListener('DOMContentLoaded',add);
  else add();
})();`;

export const updateVisibleBootstrapOverlayScript = (
  progress: number,
  label: string,
) => `(function(){
  var cover=${cover};
  if(!cover)return;
  cover.querySelector('[data-cozy-room-bootstrap-label]').textContent=${written(label)};
  cover.querySelector('[data-cozy-room-bootstrap-progress]').textContent='${Math.round(progress)}%';
})();`;

export const removeVisibleBootstrapOverlayScript = () =>
  `(function(){var cover=${cover};if(cover)cover.remove();})();`;
