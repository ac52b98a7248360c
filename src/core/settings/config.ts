import { useStore } from 'zustand';
import { createStore } from 'zustand/vanilla';
import { getConfig } from '../api/config';
import { parseConfigData, type ServerConfig } from './server-config';

/** null until the home tab has loaded it; every reader has defaults of its own. */
export const serverConfig = createStore<{ config: ServerConfig | null }>(() => ({ config: null }));

const setConfig = (config: ServerConfig) => serverConfig.setState({ config });

export const useConfig = () => ({ config: useStore(serverConfig, (s) => s.config), setConfig });

/** The home tab calls it. Without an answer the old configuration stays. */
export const loadServerConfig = () =>
  getConfig().then(
    (entries) => setConfig(parseConfigData(entries)),
    () => {},
  );
