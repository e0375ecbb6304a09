import { Environment, isWeb } from '@mirvela/core';

const { Production, PreProduction } = Environment;

/** Without a client of its own on this platform; its addresses and keys are settings of the build. */
export const PULSORA_WRITE_KEY: Record<string, { web?: string; mobile?: string }> = {
  [PreProduction]: {
    web: process.env.EXPO_PUBLIC_PULSORA_WEB_KEY_PRE,
    mobile: process.env.EXPO_PUBLIC_PULSORA_MOBILE_KEY_PRE,
  },
  [Production]: {
    web: process.env.EXPO_PUBLIC_PULSORA_WEB_KEY,
    mobile: process.env.EXPO_PUBLIC_PULSORA_MOBILE_KEY,
  },
};
export const PULSORA_DATA_PLANE_URL: Record<string, string | undefined> = {
  [PreProduction]: process.env.EXPO_PUBLIC_PULSORA_URL_PRE,
  [Production]: process.env.EXPO_PUBLIC_PULSORA_URL,
};

export const YANDEX_METRICA_APP_API_KEY: Record<string, string | undefined> = {
  [PreProduction]: process.env.EXPO_PUBLIC_APPMETRICA_KEY_PRE,
  [Production]: process.env.EXPO_PUBLIC_APPMETRICA_KEY,
};

export const METRIX_APP_ID =
  process.env.EXPO_PUBLIC_METRIX_APP_ID ?? (isWeb ? 'lkuvuldqbzdwjnk' : 'bilybvahlylmzwo');

/** Metrix knows events by a token for each platform, and these events alone. */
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
