/*
 * Answers the app's settings as a list of names and values, put together once when the module
 * loads.
 */
import { nothing, publicGet } from './http';
import { settings } from './settings';

/**
 * The spread stands last, so an entry of the same name in settings.appConfig wins.
 */
const entries = {
  encouragementIntervalMinute: '15',
  'voice.minimax.enabled': '1',
  language: JSON.stringify([{ cn: '中文' }, { en: '英文' }, { ja: '日文' }, { ko: '韩文' }]),
  'login.phone.oneClick.enabled': settings.testSignIn ? '1' : '0',
  appsFlyerEnabled: '0',
  showActivityCentres: '1',
  ...settings.appConfig,
};

/** How often a companion encourages in a session; 0 for never. */
export const encouragementMinutes = Number(entries.encouragementIntervalMinute) || 0;

const list = Object.entries(entries).map(([name, value]) => ({ name, value }));

export const config = [publicGet('/zorbel/config/v2', nothing, () => list)];
