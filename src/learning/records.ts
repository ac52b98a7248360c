/*
 * Pure readers that turn a loosely shaped record into the text, numbers and yes-or-no answers that
 * the learning code works with. Fields are looked up through getMaterialValue, which accepts a
 * null record and a second name; progress is read directly, because there null and absent mean
 * different things. Status checks build on normalizeStatus and so ignore case. Nothing is stored
 * between calls.
 */
import { textOf } from '@/core/foreign-values';
import { t } from '@/core/texts';

// The server's records are read field by field: older servers name them differently, or leave
// some out, and an id may come as a number or as text.

type Foreign = object | null | undefined;

/** Any id as text: 12 and "12" are the same. */
export const normalizeId = textOf;

/** The first of these fields that is there. */
export function getMaterialValue(record: Foreign, name: string, otherName?: string): unknown {
  const fields = record as Record<string, unknown> | null | undefined;
  return fields?.[name] ?? (otherName ? fields?.[otherName] : undefined);
}

/**
 * The empty text stands in for a missing status; without it String would produce "UNDEFINED",
 * which looks like a real status.
 */
export const normalizeStatus = (record: Foreign) =>
  String(getMaterialValue(record, 'status') || '').toUpperCase();

/**
 * The fallback serves undefined and whatever is no finite number. Null counts as 0, since
 * Number(null) is 0. So "37.5" gives 38, 140 gives 100 and "soon" gives the fallback, which is not
 * clamped itself.
 */
export function clampPercent(value: unknown, fallback: number) {
  const percent = value === undefined ? Number.NaN : Number(value);
  return Number.isFinite(percent) ? Math.min(100, Math.max(0, Math.round(percent))) : fallback;
}

export function normalizeMaterialKind(material: Foreign): 'document' | 'audio' {
  const kind =
    getMaterialValue(material, 'kind') || getMaterialValue(material, 'sourceType', 'source_type');
  // Audio is the default: a missing or unknown kind, such as "pdf", ends there too.
  return String(kind).toLowerCase() === 'document' ? 'document' : 'audio';
}

/**
 * The || matters: getMaterialValue passes over null and undefined only, so an empty title would
 * otherwise hide the file name.
 */
export const getMaterialTitle = (material: Foreign) =>
  String(
    getMaterialValue(material, 'title') ||
      getMaterialValue(material, 'fileName', 'file_name') ||
      t('未命名素材'),
  ).trim();

/** "03-04 08:09" */
export function getMaterialCreatedAt(material: Foreign) {
  const told = textOf(
    getMaterialValue(material, 'createdAt', 'created_at') ||
      getMaterialValue(material, 'updatedAt', 'updated_at'),
  );
  if (!told) return t('刚刚');
  // "2025-03-04 08:09:10" becomes "2025-03-04T08:09:10", which has no zone and is read as local
  // time. The local getters below then give back the same hour.
  const time = new Date(told.includes('T') ? told : told.replace(' ', 'T'));
  if (Number.isNaN(time.getTime())) return told.slice(0, 16);
  const [month, day, hour, minute] = [
    time.getMonth() + 1,
    time.getDate(),
    time.getHours(),
    time.getMinutes(),
  ].map((part) => String(part).padStart(2, '0'));
  return `${month}-${day} ${hour}:${minute}`;
}

export function getMaterialKeyPoints(material: Foreign): string[] {
  const told = getMaterialValue(material, 'keyPoints', 'key_points');
  if (Array.isArray(told)) return pointsOf(told);
  if (typeof told !== 'string') return [];
  try {
    // Text may hold a JSON list or plain prose. Only what fails to parse reaches the split at line
    // breaks, semicolons and full stops.
    const points = JSON.parse(told);
    return Array.isArray(points) ? pointsOf(points) : [];
  } catch {
    return pointsOf(told.split(/[\n；;。]/));
  }
}

/**
 * Falsy points such as null and 0 become empty text first, and the filter then drops them.
 */
const pointsOf = (points: unknown[]) =>
  points.map((point) => textOf(point || '')).filter((point) => point);

/** What it is about says more than its status. */
export const isCompletedMaterial = (material: Foreign) =>
  ['COMPLETED', 'DONE'].includes(normalizeStatus(material)) ||
  Boolean(getMaterialValue(material, 'summary'));

export const isProcessingMaterial = (material: Foreign) =>
  ['PROCESSING', 'PENDING', 'GENERATING'].includes(normalizeStatus(material));

export function getMaterialProgress(material: Foreign) {
  // This must come before the status checks: a material with a summary is at 100 even while its
  // status says PROCESSING.
  if (isCompletedMaterial(material)) return 100;
  if (normalizeStatus(material) === 'FAILED') return 0;
  // Object(null) is an empty object, so a missing record can be destructured and simply has no
  // progress.
  const { progress } = Object(material) as { progress?: unknown }; // null is a beginning, not a gap
  return clampPercent(progress, isProcessingMaterial(material) ? 10 : 0);
}

/** One that nobody has looked at yet. */
export const isUsableStoryJob = (job: Foreign) =>
  normalizeId(getMaterialValue(job, 'id')) !== '' && normalizeStatus(job) !== 'VIEWED';

export const isGeneratingStoryJob = (job: Foreign) =>
  ['PENDING', 'GENERATING'].includes(normalizeStatus(job));

export const isStoryJobReady = (job: Foreign) =>
  normalizeStatus(job) === 'DONE' ||
  (normalizeStatus(job) !== 'VIEWED' && Boolean(getMaterialValue(job, 'storyText')));

export function getStoryProgressStageLabel(stage: unknown) {
  switch (textOf(stage).toLowerCase()) {
    case 'queued':
      return t('排队准备中');
    case 'generating':
      return t('故事生成中');
    case 'done':
      return t('生成完成');
    case 'failed':
      return t('生成失败');
    default:
      return t('生成中');
  }
}
