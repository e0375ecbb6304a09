export { browserDownload, browserDownload as download } from './browserDownload';
