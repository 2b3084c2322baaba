/*
 * Offers Arabic wording for the shop's screens, keyed by the English text. The table does nothing
 * by itself: `offerArabicTexts` has to be called first, and the texts then enter the list of
 * languages when the `corvana-languages` filter is applied. Each application hands out the same
 * table object, so a change made to it by one receiver would be seen by the others.
 */
import {addFilter} from '#/corvana-core/hooks/hooks';
import type {AnyRecord} from '#/corvana-core/types';

/**
 * A key has to be the English text exactly, with its case and punctuation: `RETRY` and `Got a
 * coupon?` would not be found as `Retry` or `Got a coupon`. Different keys may share a
 * translation, as `Login` and `Sign In` do, but a key may stand only once in the literal, which
 * TypeScript enforces.
 */
const arabicTexts: Record<string, string> = {
  Home: 'الرئيسية',
  Account: 'الحساب',
  'My Account': 'حسابي',
  Settings: 'الإعدادات',
  'App Settings': 'إعدادات التطبيق',
  'Change Language': 'تغيير اللغة',
  'Change App Language': 'تغيير لغة التطبيق',
  'Change Currency': 'تغيير العملة',
  'Rate App': 'قيّم التطبيق',

  Cart: 'السلة',
  'Cart is empty': 'السلة فارغة',
  'Cart updated': 'تم تحديث السلة',
  'Add to Cart': 'أضف إلى السلة',
  'Added to cart': 'تمت الإضافة إلى السلة',
  'Item Removed from cart': 'تمت إزالة المنتج من السلة',
  'View Cart': 'عرض السلة',
  'Continue Shopping': 'متابعة التسوق',
  Checkout: 'إتمام الشراء',
  'Order Notes': 'ملاحظات الطلب',
  'Got a coupon?': 'هل لديك قسيمة؟',
  'Enter Coupon Code': 'أدخل رمز القسيمة',
  'Apply Coupon': 'تطبيق القسيمة',
  'Available Coupons': 'القسائم المتاحة',
  'Coupon applied': 'تم تطبيق القسيمة',
  'Coupon saving': 'التوفير بالقسيمة',

  Login: 'تسجيل الدخول',
  'Sign In': 'تسجيل الدخول',
  Logout: 'تسجيل الخروج',
  'Create Account': 'إنشاء حساب',
  'Do not have an account yet?': 'ليس لديك حساب بعد؟',
  'Already have an account?': 'هل لديك حساب بالفعل؟',
  'First name': 'الاسم الأول',
  'Last name': 'اسم العائلة',
  'Enter Email': 'أدخل البريد الإلكتروني',
  Password: 'كلمة المرور',
  'Enter Password': 'أدخل كلمة المرور',
  'Repeat Password': 'أعد إدخال كلمة المرور',
  'Passwords do not match': 'كلمتا المرور غير متطابقتين',
  'Forgot Password?': 'هل نسيت كلمة المرور؟',
  'Request Reset': 'طلب إعادة التعيين',

  Addresses: 'العناوين',
  'Edit Address': 'تعديل العنوان',
  'Save Address': 'حفظ العنوان',
  Orders: 'الطلبات',
  'Order details': 'تفاصيل الطلب',
  'Order Id': 'رقم الطلب',
  'Order status': 'حالة الطلب',
  'Placed on': 'تاريخ الطلب',
  Invoice: 'الفاتورة',
  'Payment method': 'طريقة الدفع',
  'Shipping Charge': 'رسوم الشحن',
  Discount: 'الخصم',
  'Total Amount': 'المبلغ الإجمالي',
  'Payable Amount': 'المبلغ المستحق',

  'Product list': 'قائمة المنتجات',
  'Buy Now': 'اشترِ الآن',
  Description: 'الوصف',
  Price: 'السعر',
  Quantity: 'الكمية',
  Size: 'المقاس',
  Color: 'اللون',
  'Out of Stock': 'غير متوفر',
  'Notify Me': 'أعلمني',
  Reviews: 'التقييمات',
  'You may also like': 'قد يعجبك أيضًا',
  Wishlist: 'المفضلة',
  'Your wish list is empty': 'قائمة المفضلة فارغة',

  Search: 'بحث',
  'Search Product': 'ابحث عن منتج',
  'Sort By': 'ترتيب حسب',
  Filters: 'عوامل التصفية',
  'Clear All': 'مسح الكل',

  'About Us': 'من نحن',
  'Contact Us': 'اتصل بنا',
  'Terms & Conditions': 'الشروط والأحكام',
  'Shipping Policies': 'سياسات الشحن',

  Loading: 'جارٍ التحميل',
  'No items': 'لا توجد عناصر',
  RETRY: 'إعادة المحاولة',
  'Something went wrong': 'حدث خطأ ما',
  'Please login to Continue': 'يرجى تسجيل الدخول للمتابعة',
};

/** For apps that gather the texts of their languages with this filter. */
export function offerArabicTexts(): void {
  addFilter('corvana-languages', 'add-shopify-languages', (languages: AnyRecord) => {
    // This sets the whole `ar` entry, so Arabic texts that an earlier callback put there are
    // replaced, not merged. Callbacks that want to add to these texts have to run afterwards.
    languages.ar = {translation: arabicTexts};
    // The list is changed in place, yet it must still be returned, because a filter passes on what
    // its callback returns.
    return languages;
  });
}
