import { refuse } from '../refusal';

/** Why a file can't be read, each told to the one who brought it. */
const faults = {
  noText: ['这份资料里没有能读出的文字', 'There is no text in this file that can be read'],
  damaged: ['文件已损坏，读不了', 'This file is damaged and can’t be read'],
  locked: ['文件有密码，读不了', 'This file has a password and can’t be read'],
  tooLong: ['资料太长了，请分成几份上传', 'This is too long. Please upload it in parts.'],
  unfinished: [
    '这份资料没能读完，请再试一次',
    'This couldn’t be read to its end. Please try again.',
  ],
  noPictures: ['这里还读不了图片', 'Pictures can’t be read here'],
} as const;

export type Fault = keyof typeof faults;

/** Thrown where a file is read, and told there as a part of the result. */
export class Unreadable extends Error {
  constructor(readonly fault: Fault) {
    super(fault);
  }
}

export function refuseUnreadable(fault: Fault): never {
  const [chinese, english] = faults[fault];
  return refuse(422, chinese, english);
}
