import { callNative, nativeModule } from './native-module';

/** Copies and crops of files that only the phone's own code can read; Android alone has it. */
export const uploadFileModule = {
  canCopy: () => typeof nativeModule('UploadFileModule')?.copyContentUriToCache === 'function',
  canCrop: () => typeof nativeModule('UploadFileModule')?.cropImageToSquareToCache === 'function',
  copyContentUriToCache: async (uri: string, name: string | null): Promise<string> =>
    (await callNative('UploadFileModule', 'copyContentUriToCache', uri, name)) ?? '',
  /** The middle of the picture as a square, at most `size` pixels a side. */
  cropImageToSquareToCache: async (uri: string, size: number): Promise<string> =>
    (await callNative('UploadFileModule', 'cropImageToSquareToCache', uri, size)) ?? '',
};
