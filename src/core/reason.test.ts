/*
 * Checks which words a person sees for each kind of error: advice about the network, a request to
 * try later, or the server's own sentence.
 */
import { reasonOf } from './reason';
import { ApiError } from './request';
import { t } from './texts';

const network = t('请检查网络后重试');
const later = t('请稍后再试');

// Name and message decide, not the status: 'HTTP 503' is hidden as wording for developers, while
// the sentence sent with 400 is shown unchanged.
test.each([
  ['no network', new TypeError('Network request failed'), network],
  ['a slow server', Object.assign(new Error('Aborted'), { name: 'AbortError' }), network],
  ['a stream that took too long', new ApiError(0, 'Request timeout'), network],
  ['a file that took too long', new ApiError(0, 'Upload timeout'), network],
  ['a file that got lost', new ApiError(0, 'Upload failed'), network],
  ['a server that restarts', new ApiError(503, 'HTTP 503'), later],
  ['a refusal without a word', new ApiError(500, null), later],
  ['a refusal', new ApiError(400, '任务不存在'), '任务不存在'],
])('%s is explained to people, not to developers', (_, error, words) => {
  expect(reasonOf(error)).toBe(words);
});
