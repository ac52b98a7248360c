export { forgetDraftJobsOf } from './jobs/pending-jobs';
