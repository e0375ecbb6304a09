export const fa = { FILE_EXCEEDED_SIZE_LIMIT: 'سایز فایل "{{fileName}}" بزرگ‌تر از {{sizeLimit}} است' };
