import { isRecord } from '@/core/foreign-values';
import { serverConfig } from '@/core/settings/config';

export interface VoiceRecord {
  id: string;
  name: string;
  speakerid: string;
  provider: 'minimax' | 'byte';
  inputLanguage: string | null;
  outputLanguage: string | null;
  supportLanguage: string | null;
  supportedLanguages: unknown[];
  displayOrder: number | null;
  minimaxTtsUsed: boolean;
  /** Only a yes or no counts. */
  canReset?: unknown;
  /** Above 0 for somebody's own clone. */
  userId: number;
  /** A sample of it in base64. */
  audio: string | null;
  slot: string;
  slotId: string;
}

/** A place for a clone; `voiceId` is empty until it holds one. */
export interface VoiceSlotRecord {
  id: string;
  name: string;
  userId: number;
  voiceId: string;
}

/** The slot that everybody has, and that always stands first. */
export const CLONE_SLOT_ID = '-1000';

export const normalizeId = (value: unknown) => String(value ?? '');
const filled = (value: unknown) => (value && typeof value === 'string' ? value : '');
const numberOf = (value: unknown) => Number(value) || 0;
const isSecondProvider = (speaker: string) => /^minimax:/i.test(speaker);

/** Servers write a field's name in more than one way; the first that is there counts, even empty. */
const readerOf = (found: unknown) => {
  const fields = isRecord(found) ? found : {};
  return (...names: string[]) =>
    names.map((name) => fields[name]).find((value) => value !== null && value !== undefined);
};

export function readVoice(found: unknown): VoiceRecord {
  const first = readerOf(found);
  const text = (...names: string[]) => {
    const value = first(...names);
    return value === undefined ? null : String(value);
  };
  const speakerid = filled(first('speakerid'));
  const provider =
    text('provider', 'voiceProvider') ?? (isSecondProvider(speakerid) ? 'minimax' : '');
  const order = first('displayOrder', 'display_order');
  const lists = [first('supportedLanguages'), first('supported_languages')];
  return {
    id: normalizeId(first('id', 'modelId')),
    name: filled(first('name')),
    speakerid,
    provider: provider.toLowerCase() === 'minimax' ? 'minimax' : 'byte',
    inputLanguage: text('inputLanguage', 'input_language'),
    outputLanguage: text('outputLanguage', 'output_language'),
    supportLanguage: text('supportLanguage', 'support_language'),
    supportedLanguages: lists.find(Array.isArray) ?? [],
    displayOrder: order !== undefined && Number.isFinite(Number(order)) ? Number(order) : null,
    minimaxTtsUsed: Boolean(first('minimaxTtsUsed', 'minimax_tts_used')),
    canReset: first('canReset', 'can_reset'),
    userId: numberOf(first('userId')),
    audio: text('audio'),
    slot: normalizeId(first('slot') || ''),
    slotId: normalizeId(first('slotId') || ''),
  };
}

/** Some servers wrap their list. */
export function listIn(answer: unknown): unknown[] {
  if (Array.isArray(answer)) return answer;
  const { data, list } = Object(answer);
  return [data, list].find(Array.isArray) ?? [];
}

/** The slots as they are shown: never none, and everybody's own first. */
export function shownSlots(found: unknown[], userId: string | null, name: string) {
  const slots = found.map((slot): VoiceSlotRecord => {
    const first = readerOf(slot);
    return {
      id: normalizeId(first('id', 'modelId')),
      name: filled(first('name')),
      userId: numberOf(first('userId')),
      voiceId: normalizeId(first('voiceId')),
    };
  });
  const builtIn = slots.find(({ id }) => id === CLONE_SLOT_ID);
  return [
    { id: CLONE_SLOT_ID, name, userId: numberOf(userId), voiceId: builtIn?.voiceId ?? '' },
    ...slots.filter(({ id }) => id && id !== CLONE_SLOT_ID),
  ];
}

/** Own clones first, then by the server's order, then the newest. */
export function compareVoiceDisplayOrder(a: VoiceRecord, b: VoiceRecord) {
  const [ownA, ownB] = [a.userId > 0, b.userId > 0];
  if (ownA !== ownB) return ownA ? -1 : 1;
  if (a.displayOrder !== null || b.displayOrder !== null) {
    // Equal ones, two without end among them, must not come out as "not a number".
    const [orderA, orderB] = [a.displayOrder ?? Infinity, b.displayOrder ?? Infinity];
    return orderA === orderB ? 0 : orderA - orderB;
  }
  const newer = Number(b.id) - Number(a.id);
  return Number.isFinite(newer) ? newer : b.id.localeCompare(a.id);
}

export const formatPublicVoiceName = ({ name, speakerid }: VoiceRecord) => name || speakerid;

// ---- which voice a slot holds -----------------------------------------------------------------------

export interface VoicesAndSlots {
  voices: VoiceRecord[];
  slots: VoiceSlotRecord[];
  userId: string | null;
}

export const isCloneSlotVoice = ({ slot, slotId }: VoiceRecord) =>
  (slotId || slot).trim() === CLONE_SLOT_ID;

export function resolveCloneSlotVoice({ voices, slots, userId }: VoicesAndSlots) {
  if (!userId) return null;
  const marked = voices.filter(isCloneSlotVoice).sort((a, b) => Number(b.id) - Number(a.id));
  const named = slots.find(({ id }) => id === CLONE_SLOT_ID)?.voiceId;
  return marked[0] ?? (named ? voices.find(({ id }) => id === named) : null) ?? null;
}

/** Empty for an empty slot. */
export function resolveSlotVoiceId(slot: VoiceSlotRecord, known: VoicesAndSlots) {
  if (slot.voiceId) return slot.voiceId;
  if (slot.id === CLONE_SLOT_ID) return resolveCloneSlotVoice(known)?.id ?? '';
  const sameName = ({ userId, name }: VoiceRecord) => userId > 0 && name === slot.name;
  return (slot.name && known.voices.find(sameName)?.id) || '';
}

export const voiceInSlot = (slot: VoiceSlotRecord, known: VoicesAndSlots) => {
  const id = resolveSlotVoiceId(slot, known);
  return (id && known.voices.find((voice) => voice.id === id)) || null;
};

// ---- what can be done with a voice ------------------------------------------------------------------

export function canResetVoice(voice: VoiceRecord) {
  if (voice.userId <= 0) return false;
  if (typeof voice.canReset === 'boolean') return voice.canReset;
  const second = voice.provider === 'minimax' || isSecondProvider(voice.speakerid);
  return !(second && voice.minimaxTtsUsed);
}

/** The one in everybody's slot always offers it, and tells why it can't be. */
export const showsResetAction = (voice: VoiceRecord) =>
  voice.userId > 0 && (isCloneSlotVoice(voice) || canResetVoice(voice));

/** Who makes the clone; undefined leaves it to the server. A slot stays with its provider. */
export function resolveCloneProvider(
  target: string | null,
  known: VoicesAndSlots,
  { config } = serverConfig.getState(),
) {
  if (!config?.voiceNewPipelineEnabled) return;
  const slot = known.slots.find(({ id }) => id === target);
  const held =
    target === CLONE_SLOT_ID ? resolveCloneSlotVoice(known) : slot && voiceInSlot(slot, known);
  const speaker = held?.speakerid.trim();
  return !speaker || isSecondProvider(speaker) ? 'minimax' : 'byte';
}
