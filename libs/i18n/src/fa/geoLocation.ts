export const fa = {
  ERRORS: {
    TIMEOUT: 'لطفا دوباره تلاش کنید',
    POSITION_UNAVAILABLE: 'سرویس gps در دسترس نیست',
    PERMISSION_DENIED: 'لطفا با رفتن به تنظیمات {{device}} خود دسترسی موقعیت مکانی را فعال کنید',
  },
  DEVICE: { WEB: 'مرورگر', PHONE: 'گوشی' },
};
