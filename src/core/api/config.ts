import { request } from '../request';

/** `parseConfigData` makes a `ServerConfig` of them. */
export interface ServerConfigEntry {
  name: string;
  value: string;
}

export const getConfig = () => request<ServerConfigEntry[]>('/zorbel/config/v2', { method: 'GET' });
