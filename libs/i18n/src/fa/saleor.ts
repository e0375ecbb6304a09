export const fa = {
  ERRORS: {
    REMOVE_QUANTITY: 'موجودی {{name}} کاهش یافته و از سبد شما کاسته شد.',
    BASKET_NEED_EDIT: 'سبد خرید شما نیاز به ویرایش دارد',
  },
  PRODUCTS_LIST: {
    ORDER: {
      DEFAULT: 'پیش‌فرض',
      HIGHEST_RATING: 'محبوب‌ترین',
      MOST_SALES_COUNT: 'پرفروش‌ترین',
      CHEAPEST: 'ارزان‌ترین',
      HIGHEST_PRICE: 'گران‌ترین',
    },
  },
};
