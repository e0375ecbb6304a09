export { telehealthBooking } from './booking.ts';
export { telehealthCheckout } from './checkout.ts';
export { telehealth } from './telehealth.ts';
export { telehealthVisits } from './visits.ts';
