/**
 * Turns the text a page posts into a message with a known action and checked fields. Parsing never
 * throws: what doesn't fit becomes 'unknown', undefined or is left out. The lists here are both
 * the types and the check at run time, so a new action or event has to be added to them to get
 * through.
 */
const ACTIONS = [
  'close',
  'switch_role',
  'room_loading',
  'room_ready',
  'room_error',
  'analytics',
] as const;
const EVENTS = ['cozy_room_boot_stage', 'cozy_room_action', 'cozy_room_save_result'] as const;

type Property = string | number | boolean | null;

/** What the page tells the app. */
export interface CozyRoomBridgeMessage {
  action: (typeof ACTIONS)[number] | 'unknown';
  label?: string;
  message?: string;
  progress?: number;
  eventName?: (typeof EVENTS)[number];
  properties: Record<string, Property>;
}

/**
 * Handed out as the same object each time, so callers must not change it.
 */
const unknown: CozyRoomBridgeMessage = { action: 'unknown', properties: {} };

/** The page is one of ours, and yet nothing of it is taken unread. */
export function parseBridgeMessage(data?: string): CozyRoomBridgeMessage {
  const text = String(data ?? '').trim();
  let told: unknown;
  try {
    told = JSON.parse(text);
  } catch {
    // Two actions may also come as bare words; other text that isn't JSON is unknown.
    return text === 'close' || text === 'switch_role' ? { ...unknown, action: text } : unknown;
  }
  if (typeof told !== 'object' || !told) return unknown;
  const fields = told as Record<string, unknown>;
  // An empty action falls through to type, which ?? would not do.
  const action = String(fields.action || fields.type || '');
  return {
    action: oneOf(ACTIONS, action) ?? 'unknown',
    label: trimmed(fields.label),
    message: trimmed(fields.message),
    progress: Number.isFinite(fields.progress) ? (fields.progress as number) : undefined,
    eventName: oneOf(EVENTS, fields.eventName),
    properties: normalizeBridgeAnalyticsProperties(fields.properties),
  };
}

const oneOf = <Name extends string>(names: readonly Name[], told: unknown) =>
  names.find((name) => name === told);

const trimmed = (told: unknown) => (typeof told === 'string' ? told.trim() : undefined);

const MOST_PROPERTIES = 24;
const LONGEST_TEXT = 120;

export function normalizeBridgeAnalyticsProperties(told: unknown): Record<string, Property> {
  if (typeof told !== 'object' || !told || Array.isArray(told)) return {};
  const properties: Record<string, Property> = {};
  // Cut before the check, so refused entries use up places too: with 24 bad keys first, a good
  // 25th is lost.
  for (const [key, value] of Object.entries(told).slice(0, MOST_PROPERTIES)) {
    // One small letter first, then up to 39 small letters, digits or underscores.
    if (!/^[a-z][a-z0-9_]{0,39}$/.test(key)) continue;
    if (typeof value === 'string') properties[key] = value.slice(0, LONGEST_TEXT);
    else if (typeof value === 'number' || typeof value === 'boolean' || value === null) {
      properties[key] = value;
    }
  }
  return properties;
}
