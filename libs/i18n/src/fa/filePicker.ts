export const fa = {
  FILE_EXCEEDED_SIZE_LIMIT: 'سایز فایل "{{fileName}}" بزرگ‌تر از {{sizeLimit}} است',
  NO_CAMERA: 'دوربین باز نشد. لطفاً دسترسی به آن را در تنظیمات گوشی فعال کنید.',
};
