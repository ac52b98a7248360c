/** Under which names the app is registered with those who sign people in; settings of the build. */
export const registrations = {
  wechatAppId: process.env.EXPO_PUBLIC_WECHAT_APP_ID ?? 'wx0000000000000000',
  googleWebClientId: process.env.EXPO_PUBLIC_GOOGLE_WEB_CLIENT_ID ?? 'velmora-web-client',
};
