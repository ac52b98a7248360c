import { type Ref, useImperativeHandle, useRef } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import WebView from 'react-native-webview';

export interface PageViewHandle {
  /** Runs a script in the page that is shown. */
  run(script: string): void;
}

export interface PageViewProps {
  ref?: Ref<PageViewHandle>;
  source: { uri: string } | { html: string };
  /** Runs in each page before anything of its own. */
  scriptBeforeContent?: string;
  /** What the page posts through `ReactNativeWebView.postMessage`. */
  onMessage?: (text: string) => void;
  onLoadStart?: () => void;
  /** 0 to 1. */
  onProgress?: (share: number) => void;
  /** Every load ends, whether it succeeded or not. */
  onLoadEnd?: () => void;
  onFail?: (failure: PageFailure) => void;
  /** A page that is refused is not loaded; the one shown stays. */
  allows?: (url: string) => boolean;
  httpsOnly?: boolean;
  domStorage?: boolean;
  style?: StyleProp<ViewStyle>;
}

export type PageFailure = { kind: 'load'; message: string } | { kind: 'http'; status: number };

/** A web page inside the app. It can talk to the app, and the app can run scripts in it. */
export function PageView({ ref, source, httpsOnly = false, ...props }: PageViewProps) {
  const view = useRef<WebView>(null);
  useImperativeHandle(ref, () => ({
    run: (script) => view.current?.injectJavaScript(`${script}\ntrue;`),
  }));
  // A phone short of memory ends pages before apps, and leaves an empty view.
  const lose = () => props.onFail?.({ kind: 'load', message: '' });
  return (
    <WebView
      ref={view}
      source={source}
      style={props.style}
      originWhitelist={httpsOnly ? ['https://*'] : ['https://*', 'http://*', 'about:*']}
      injectedJavaScriptBeforeContentLoaded={props.scriptBeforeContent}
      onMessage={({ nativeEvent }) => props.onMessage?.(nativeEvent.data)}
      onLoadStart={props.onLoadStart}
      onLoadProgress={({ nativeEvent }) => props.onProgress?.(nativeEvent.progress)}
      onLoadEnd={props.onLoadEnd}
      onError={({ nativeEvent }) =>
        props.onFail?.({ kind: 'load', message: nativeEvent.description })
      }
      onHttpError={({ nativeEvent }) =>
        props.onFail?.({ kind: 'http', status: nativeEvent.statusCode })
      }
      onContentProcessDidTerminate={lose}
      onRenderProcessGone={lose}
      onShouldStartLoadWithRequest={({ url }) => props.allows?.(url) ?? true}
      domStorageEnabled={props.domStorage ?? true}
      setSupportMultipleWindows={false}
      automaticallyAdjustContentInsets={false}
      contentInsetAdjustmentBehavior="never"
      bounces={false}
      overScrollMode="never"
    />
  );
}
