import { Semaphore } from './Semaphore';

export const MAX_CONCURRENT_CHAT_UPLOADS = 1;
export const MAX_CONCURRENT_CHAT_DOWNLOADS = 3;

export const chatUploadLimiter = new Semaphore(MAX_CONCURRENT_CHAT_UPLOADS);
export const chatDownloadLimiter = new Semaphore(MAX_CONCURRENT_CHAT_DOWNLOADS);
