/*
 * Keeps all reports as one JSON list under a single storage key. Reading and creating both pass
 * through readReport, which drops what has no usable id and fills in defaults, so callers get
 * complete records. Storage errors go on to the caller.
 */
import { formatDate } from '@/core/dates';
import { isRecord, textOf } from '@/core/foreign-values';
import { getJson, STORAGE_KEYS, setJson } from '@/core/storage';
import { t } from '@/core/texts';

/** What somebody found wrong with a voice; it stays on the device, with its fixed answer. */
export interface LocalVoiceReport {
  /** When it was made. */
  id: number;
  reportContentType: number;
  reportContentId: number | null;
  reasons: string[];
  description: string;
  images: string[];
  contact: string;
  processStatus: string;
  processResult: string;
  createTime: string;
  updateTime: string;
}

type NewReport = Pick<
  LocalVoiceReport,
  'reportContentType' | 'reportContentId' | 'reasons' | 'description' | 'images' | 'contact'
>;

export async function listLocalVoiceReports(): Promise<LocalVoiceReport[]> {
  const stored = await getJson<unknown>(STORAGE_KEYS.voiceReportRecords);
  const reports = Array.isArray(stored) ? stored.flatMap(readReport) : [];
  return reports.sort((a, b) => b.id - a.id);
}

export async function createLocalVoiceReport(input: NewReport) {
  const now = new Date();
  // The first 8 characters of toTimeString are the local time, such as "14:05:09".
  const time = `${formatDate(now)} ${now.toTimeString().slice(0, 8)}`;
  const [report] = readReport({ ...input, id: now.getTime(), createTime: time, updateTime: time });
  // The whole list is written again, so the earlier reports must be read first or they would be
  // lost.
  await saveLocalVoiceReports([report!, ...(await listLocalVoiceReports())]);
  return report!;
}

export async function getLocalVoiceReportById(id: unknown) {
  // Number lets an id that arrives as text match: "12" finds 12.
  return (await listLocalVoiceReports()).find((report) => report.id === Number(id)) ?? null;
}

const saveLocalVoiceReports = (reports: LocalVoiceReport[]) =>
  setJson(STORAGE_KEYS.voiceReportRecords, reports);

/** None for what is no report. */
function readReport(found: unknown): LocalVoiceReport[] {
  if (!isRecord(found) || found.id === undefined || !Number.isFinite(Number(found.id))) return [];
  const { reportContentId } = found;
  // Empty entries go before String is applied, or null would become the text "null".
  const texts = (value: unknown) => (Array.isArray(value) ? value.filter(Boolean).map(String) : []);
  return [
    {
      id: Number(found.id),
      reportContentType: Number(found.reportContentType) || 1,
      reportContentId: reportContentId == null ? null : Number(reportContentId),
      reasons: texts(found.reasons),
      images: texts(found.images),
      description: textOf(found.description),
      contact: textOf(found.contact),
      processStatus: textOf(found.processStatus) || t('处理中'),
      processResult: textOf(found.processResult) || t('您的反馈已收到，感谢您的关注与支持。'),
      createTime: textOf(found.createTime),
      updateTime: textOf(found.updateTime),
    },
  ];
}
