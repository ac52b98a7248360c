import { type RequestOptions, request } from '../request';

/** The form's part "file" is the file; the answer is its address. */
const upload = (path: string, form: FormData, timeoutMs: number) =>
  request<string>(path, { ...asFile, body: form, timeoutMs });

const asFile: RequestOptions = { includeExtras: false, successCodes: [0, 200] };

export const uploadImage = (form: FormData) => upload('/upload/uploadImage', form, 60_000);
export const uploadAudio = (form: FormData) => upload('/upload/uploadAudio', form, 120_000);
export const uploadVideo = (form: FormData) => upload('/upload/uploadVideo', form, 120_000);
