import { keysToCamel } from '@mirvela/data/src/client/keyCase';
import { omitNulls } from '@mirvela/data/src/client/omitNulls';
import type { ValueOf } from '@mirvela/data/src/valueOf';
import type { Post, PostPayload } from '../types';

export const WebsocketEvents = {
  POSTED: 'posted',
  POST_DELETED: 'post_deleted',
  CHANNEL_MEMBER_UPDATED: 'channel_member_updated',
  USER_ADDED: 'user_added',
  THREAD_READ_CHANGED: 'thread_read_changed',
} as const;
export type WebsocketEvent = ValueOf<typeof WebsocketEvents>;

export type SocketMessage = {
  event: string;
  data: {
    /** JSON texts, with the chat server's own keys. */
    post?: string;
    channelMember?: string;
    /** Set when the post has files. */
    otherFile?: string;
    user_id?: string;
  };
  broadcast?: { channel_id?: string };
  /** Counts the events of a connection. */
  seq: number;
};

/** What a JSON text of an event holds, with camelCase keys. Nothing when it can't be read. */
export function parseEventData<Content>(text = ''): Content | undefined {
  try {
    const content = JSON.parse(text);
    return typeof content === 'object' && content ? (omitNulls(keysToCamel(content)) as Content) : undefined;
  } catch {
    return undefined;
  }
}

const getPayload = ({ message, props }: Partial<Post>): PostPayload | undefined => {
  const payload = props?.payload;
  return !message && typeof payload?.type === 'string' ? payload : undefined;
};

/**
 * Whether a post carries a payload in place of a text, or that payload when it is asked for. What people type is never
 * empty and can't pass for one.
 */
export function isPayloadPost(post: Partial<Post>): boolean;
export function isPayloadPost(post: Partial<Post>, parse: true): PostPayload | undefined;
export function isPayloadPost(post: Partial<Post>, parse = false) {
  const payload = getPayload(post);
  return parse ? payload : Boolean(payload);
}

/** The server posts it in the doctor's name when a visit begins. Never shown. */
export const CHAT_STARTED = '__CHAT_STARTED__';
