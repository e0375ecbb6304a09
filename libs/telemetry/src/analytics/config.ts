/*
 * Holds the settings of the analytics services and of campaign tracking. Several service settings
 * are maps from environment to value: a provider looks up its key under its own `environment`, and
 * an environment outside the two known ones yields `undefined`. The campaign constants work as a
 * set: the parameter lists say what to read from a URL, and the storage keys and lifetimes say
 * where and for how long `UTMAttribution` keeps it.
 */
import { Environment, isWeb } from '@mirvela/core';

/**
 * 86,400,000 milliseconds, the unit of `Date.now()`, to which `UTMAttribution.save` adds the
 * lifetimes.
 */
const DAY_MS = 24 * 60 * 60 * 1000;

// Write each `process.env.…` in full: the bundler replaces only the whole expression with its value.
// The ids and tokens in this file are public.

const createEnvironmentMap = <Value>(production: Value, preProduction: Value): Record<string, Value> => ({
  [Environment.Production]: production,
  [Environment.PreProduction]: preProduction,
});

/**
 * `Pulsora.init` reads the `mobile` key. A key is `undefined` if its variable wasn't set at build
 * time.
 */
export const PULSORA_WRITE_KEY = createEnvironmentMap(
  { web: process.env.EXPO_PUBLIC_PULSORA_KEY_WEB, mobile: process.env.EXPO_PUBLIC_PULSORA_KEY },
  { web: process.env.EXPO_PUBLIC_PULSORA_KEY_WEB_PRE, mobile: process.env.EXPO_PUBLIC_PULSORA_KEY_PRE },
);
export const PULSORA_DATA_PLANE_URL = createEnvironmentMap(
  process.env.EXPO_PUBLIC_PULSORA_URL,
  process.env.EXPO_PUBLIC_PULSORA_URL_PRE,
);

/**
 * Without a key for the environment, `loadMetricaClient` returns `undefined` and `Yandex.init`
 * uses the substitute.
 */
export const YANDEX_METRICA_APP_API_KEY = createEnvironmentMap(
  process.env.EXPO_PUBLIC_APPMETRICA_KEY,
  process.env.EXPO_PUBLIC_APPMETRICA_KEY_PRE,
);
export const YANDEX_METRICA_ID = createEnvironmentMap('99658313', '99658941');

/**
 * If the variable is set, it overrides the id on web and mobile alike. The two defaults differ by
 * platform.
 */
export const METRIX_APP_ID =
  process.env.EXPO_PUBLIC_METRIX_APP_ID ?? (isWeb ? 'lkuvuldqbzdwjnk' : 'bilybvahlylmzwo');

/** Metrix accepts only these events. It identifies them by a token, which differs between platforms. */
export const METRIX_CODES: Record<string, { android?: string; ios?: string; web?: string }> = {
  start_from_home: { android: 'fwtjy' },
  update_app: { android: 'nvmoy' },
  vote_article: { android: 'opsvv', web: 'fqvec' },
  choose_avatar: { android: 'rrzqg' },
  log_out: { android: 'qeqzs', web: 'tjkec' },
  add_phone_number: { android: 'vkrer', web: 'bivwe' },
  verify_phone_number_u: { android: 'nmcoy', web: 'xzekm' },
  q1_answer: { android: 'ugued', web: 'uhnyd' },
  q1_skip: { android: 'muzar', web: 'ouiiw' },
  q2_answer: { android: 'odslu', web: 'gygrp' },
  q2_skip: { android: 'clxyk', web: 'lyskm' },
  q3_answer_u: { android: 'ulvff', web: 'gygrp' },
  q3_skip: { android: 'ysowk', web: 'tdkfg' },
  q4_answer: { android: 'wpazm', web: 'npapg' },
  q4_skip: { android: 'ngfym', web: 'gjprt' },
  add_symptom_start: { android: 'bpfbc', web: 'oyugm' },
  add_symptom_finish: { android: 'mkzer', web: 'salai' },
  calendar_hp_click: { android: 'qkvem', web: 'roqzs' },
  start_period_click: { android: 'wbefa' },
  save_calendar: { android: 'ytyye', web: 'zzfzt' },
  like_community: { android: 'akuwc' },
  save_community: { android: 'ccqko' },
  insights_tab_click: { android: 'ccvrx', web: 'cgtus' },
  download_analyze_report: { android: 'tnjbn', web: 'lyklz' },
  view_article: { android: 'drzhf', web: 'ttzqz' },
  comment_article: { android: 'fcjcq', web: 'bitfp' },
  homepage_tab_click: { android: 'fqlja' },
  story_click_open: { android: 'gxgmg', web: 'jccrv' },
  add_to_home_screen: { web: 'mcmcg' },
  add_email: { android: 'nyfqq', web: 'kdkrz' },
  verify_email: { android: 'alphv', web: 'qbokt' },
  community_tab_click: { android: 'frkhq', web: 'kxvor' },
  community_post_click: { android: 'vflop', web: 'pcdop' },
  comment_community: { android: 'kqeyt', web: 'kifee' },
  partner_send_request: { android: 'rauwg', web: 'ycmql' },
  pay_checkout_telehealth: { android: 'kitvo', web: 'xwjmp' },
  apply_discount_shop: { android: 'ahiek', web: 'qpgcz' },
  add_discount_shop: { android: 'jsljg', web: 'blpqn' },
};

/**
 * `parseParameters` copies only these names, in this exact case. Other `utm_` names, such as
 * `utm_id`, aren't stored, though `isCampaignParameter` still recognizes them by their prefix.
 * Names without that prefix, such as `gclid`, are recognized only because they are listed.
 */
export const UTM_PARAM_KEYS = [
  'utm_source',
  'utm_medium',
  'utm_campaign',
  'utm_term',
  'utm_content',
  'gclid',
  'fbclid',
  'ttclid',
  'wbraid',
  'gbraid',
  'msclkid',
];
/** Links from our other products use this parameter to say which product they come from. */
export const INTERNAL_UTM_KEYS = ['mirvela_project'];

/** Returns whether a URL parameter is only for campaign tracking. Screens must ignore such parameters. */
export const isCampaignParameter = (key: string) =>
  key.startsWith('utm_') || [...UTM_PARAM_KEYS, ...INTERNAL_UTM_KEYS].includes(key);

/**
 * The property names define `TouchName` and must match the fields of `UTMAttribution` and the keys
 * of `UTM_EXPIRY_MS`. After a change to one of the stored strings, campaigns saved under the old
 * one are no longer found.
 */
export const UTM_STORAGE_KEYS = {
  firstTouch: 'analytics:utm:first_touch',
  lastTouch: 'analytics:utm:last_touch',
  internalFirstTouch: 'analytics:utm:internal_first_touch',
  internalLastTouch: 'analytics:utm:internal_last_touch',
} as const;
/**
 * A first touch keeps its original expiry, 365 days after it was saved. Each new campaign rewrites
 * the last touch, so its 90 days (7,776,000,000 ms) start again. An expired record is deleted when
 * `init` loads it.
 */
export const UTM_EXPIRY_MS = {
  firstTouch: 365 * DAY_MS,
  lastTouch: 90 * DAY_MS,
  internalFirstTouch: 365 * DAY_MS,
  internalLastTouch: 90 * DAY_MS,
};

// This build doesn't use the settings below. Most of their services are disabled in `providers/disabled.ts`.
export const METRIX_API_KEY = process.env.EXPO_PUBLIC_METRIX_KEY;
/**
 * Values other than pre-production, even unknown ones, get the second code, while the environment
 * maps give `undefined` for unknown ones.
 */
export const GTM_CODE = (environment: string) =>
  environment === Environment.PreProduction ? 'GTM-W2JPHBDM' : 'GTM-NQ4LTW64';
export const MATOMO_BASE_URL = process.env.EXPO_PUBLIC_MATOMO_URL;
export const MATOMO_SITE_ID = createEnvironmentMap('4', '3');
export const OPEN_REPLAY_PROJECT_KEY = process.env.EXPO_PUBLIC_OPEN_REPLAY_KEY_WEB;
export const OPEN_REPLAY_APP_PROJECT_KEY = process.env.EXPO_PUBLIC_OPEN_REPLAY_KEY;
export const OPEN_REPLAY_INGEST_POINT = process.env.EXPO_PUBLIC_OPEN_REPLAY_URL;
export const ZEBLINE_SDK_SRC = process.env.EXPO_PUBLIC_ZEBLINE_SCRIPT;
/**
 * Same shape as `PULSORA_WRITE_KEY`: first the environment, then `web` or `mobile`.
 */
export const ZEBLINE_WRITE_KEY = createEnvironmentMap(
  { web: process.env.EXPO_PUBLIC_ZEBLINE_KEY_WEB, mobile: process.env.EXPO_PUBLIC_ZEBLINE_KEY },
  { web: process.env.EXPO_PUBLIC_ZEBLINE_KEY_WEB_PRE, mobile: process.env.EXPO_PUBLIC_ZEBLINE_KEY_PRE },
);
export const ZEBLINE_DATA_PLANE_URL = process.env.EXPO_PUBLIC_ZEBLINE_DATA_URL;
export const ZEBLINE_CONTROL_PLANE_URL = process.env.EXPO_PUBLIC_ZEBLINE_CONTROL_URL;
