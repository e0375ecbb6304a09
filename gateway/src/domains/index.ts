import type { AnyDomain } from '../domain.ts';
import { account } from './account.ts';
import { accountSession } from './accountSession.ts';
import { accountSignIn } from './accountSignIn.ts';
import { articles } from './articles.ts';
import { assistant } from './assistant.ts';
import { bank } from './bank.ts';
import { chat } from './chat.ts';
import { chatFiles } from './chatFiles.ts';
import { community } from './community.ts';
import { communityComments } from './communityComments.ts';
import { cycle } from './cycle.ts';
import { cycleAnalysis } from './cycleAnalysis.ts';
import { frame } from './frame.ts';
import { kit } from './kit.ts';
import { layouts } from './layouts.ts';
import { map } from './map.ts';
import { notifications } from './notifications.ts';
import { partner } from './partner.ts';
import { payment } from './payment.ts';
import { paymentWallets } from './paymentWallets.ts';
import { pictures } from './pictures.ts';
import { reminders } from './reminders.ts';
import { shop } from './shop.ts';
import { shopAddressChoice } from './shopAddressChoice.ts';
import { shopAddresses } from './shopAddresses.ts';
import { shopBlocks } from './shopBlocks.ts';
import { shopCategories } from './shopCategories.ts';
import { shopDelivery } from './shopDelivery.ts';
import { shopInvoice } from './shopInvoice.ts';
import { shopPayment } from './shopPayment.ts';
import { shopProduct } from './shopProduct.ts';
import { shopSearch } from './shopSearch.ts';
import { shopVouchers } from './shopVouchers.ts';
import { stories } from './stories.ts';
import { support } from './support.ts';
import { survey } from './survey.ts';
import { telehealth } from './telehealth.ts';
import { telehealthBooking } from './telehealthBooking.ts';
import { telehealthCheckout } from './telehealthCheckout.ts';
import { telehealthVisits } from './telehealthVisits.ts';
import { telemetry } from './telemetry.ts';
import { version } from './version.ts';

/** Every domain of the gateway. */
// biome-ignore format: a line each, so that changes side by side don't meet
export const domains: AnyDomain[] = [
  account,
  accountSession,
  accountSignIn,
  articles,
  assistant,
  bank,
  chat,
  chatFiles,
  community,
  communityComments,
  cycle,
  cycleAnalysis,
  frame,
  kit,
  layouts,
  map,
  notifications,
  partner,
  payment,
  paymentWallets,
  pictures,
  reminders,
  shop,
  shopAddressChoice,
  shopAddresses,
  shopBlocks,
  shopCategories,
  shopPayment,
  shopProduct,
  shopDelivery,
  shopInvoice,
  shopSearch,
  shopVouchers,
  stories,
  support,
  survey,
  telehealth,
  telehealthBooking,
  telehealthCheckout,
  telehealthVisits,
  telemetry,
  version,
];
