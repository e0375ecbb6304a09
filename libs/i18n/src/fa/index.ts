import { Namespace } from '../namespaces';
import { appTranslations, sharedTranslations } from './app';
import { fa as audio } from './audio';
import { fa as calendar } from './calendar';
import { fa as crashlytics } from './crashlytics';
import { fa as date } from './date';
import { fa as filePicker } from './filePicker';
import { fa as gapify } from './gapify';
import { fa as geoLocation } from './geoLocation';
import { fa as partner } from './partner';
import { fa as payment } from './payment';
import { fa as requests } from './requests';
import { fa as saleor } from './saleor';
import { fa as ui } from './ui';
import { fa as validators } from './validators';

/**
 * All Persian texts. Add new namespaces here. Otherwise their texts aren't loaded, and TypeScript doesn't know their
 * keys.
 */
export const fa = {
  [Namespace.Audio]: audio,
  [Namespace.Calendar]: calendar,
  [Namespace.Crashlytics]: crashlytics,
  [Namespace.Date]: date,
  [Namespace.FetchApi]: requests,
  [Namespace.FilePicker]: filePicker,
  [Namespace.Gapify]: gapify,
  [Namespace.GeoLocation]: geoLocation,
  [Namespace.Mobile]: appTranslations,
  [Namespace.Partner]: partner,
  [Namespace.Payment]: payment,
  [Namespace.Saleor]: saleor,
  [Namespace.SharedComponents]: sharedTranslations,
  [Namespace.UI]: ui,
  [Namespace.Validators]: validators,
};
