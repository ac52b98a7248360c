import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import type { PageFailure, PageViewHandle, PageViewProps } from './PageView';

export type { PageFailure, PageViewHandle, PageViewProps };

/** What a page of our own finds in its window, as it does in the app on a phone. */
type PageWindow = Window & {
  eval(script: string): unknown;
  ReactNativeWebView?: { postMessage(text: string): void };
};

declare global {
  interface Window {
    /**
     * Pages of our own call it in their first line, so that the app's script runs before theirs:
     * `<script>parent.beginPage?.(window)</script>`. Those of others are only shown.
     */
    beginPage?(page: Window): void;
  }
}

const views = new Set<(page: PageWindow) => void>();
if (typeof window !== 'undefined') {
  window.beginPage = (page) => {
    for (const begin of views) begin(page as PageWindow);
  };
}

export function PageView({ ref, source, style, ...props }: PageViewProps) {
  const frame = useRef<HTMLIFrameElement>(null);
  const wanted = 'uri' in source ? source.uri : null;
  const address = wanted && (props.allows?.(wanted) === false ? 'about:blank' : asHere(wanted));

  const begin = useEffectEvent((page: PageWindow) => {
    if (page !== frame.current?.contentWindow) return;
    page.ReactNativeWebView = { postMessage: (text) => props.onMessage?.(text) };
    if (props.scriptBeforeContent) page.eval(props.scriptBeforeContent);
  });
  useEffect(() => {
    const own = (page: PageWindow) => begin(page);
    views.add(own);
    return () => {
      views.delete(own);
    };
  }, []);

  const startLoading = useEffectEvent(() => {
    props.onLoadStart?.();
    if (!address || !isOurs(address)) return;
    // A frame does not tell with which status its page came.
    fetch(address, { method: 'HEAD' }).then(
      ({ ok, status }) => ok || props.onFail?.({ kind: 'http', status }),
      () => props.onFail?.({ kind: 'load', message: '' }), // what a browser says is for developers
    );
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each address is a load of its own
  useEffect(() => startLoading(), [address]);

  useImperativeHandle(ref, () => ({
    run(script) {
      const page = frame.current?.contentWindow as PageWindow | null | undefined;
      if (address && !isOurs(address)) return;
      try {
        page?.eval(script);
      } catch {
        // As on a phone, it ends in the page: one that has only begun to load has no document yet.
      }
    },
  }));

  return (
    <View style={style}>
      <iframe
        ref={frame}
        title="page"
        src={address ?? undefined}
        srcDoc={'html' in source ? BEGIN + source.html : undefined}
        // A page of others must not reach the app around it.
        sandbox={
          address && !isOurs(address)
            ? 'allow-scripts allow-forms allow-popups allow-same-origin'
            : undefined
        }
        onLoad={() => {
          props.onProgress?.(1);
          props.onLoadEnd?.();
        }}
        style={{ border: 0, width: '100%', height: '100%' }}
      />
    </View>
  );
}

const BEGIN = '<!DOCTYPE html><script>parent.beginPage?.(window)</script>';

/** Phones want https of a server; a browser takes its pages in the way in which this one came. */
function asHere(address: string) {
  const { host, origin } = new URL(address, location.href);
  return host === location.host ? address.replace(origin, location.origin) : address;
}

const isOurs = (address: string) => new URL(address, location.href).origin === location.origin;
