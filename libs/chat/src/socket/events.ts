import { keysToCamelCase } from '@mirvela/data/src/client/keyCase';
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
    /** A `Post` as a JSON string with snake_case keys. Read it with `parseEventData`. */
    post?: string;
    /** A `ChannelMember` as a JSON string. */
    channelMember?: string;
    /** The chat server sets this if the post contains any files. */
    otherFile?: string;
    user_id?: string;
  };
  broadcast?: { channel_id?: string };
  /** The number of the event on this connection. A gap means that events were lost. */
  seq: number;
};

/** Parses a JSON string of an event and converts its keys to camelCase. Returns undefined for invalid JSON. */
export function parseEventData<Content>(text = ''): Content | undefined {
  try {
    const content = JSON.parse(text);
    return typeof content === 'object' && content
      ? (omitNulls(keysToCamelCase(content)) as Content)
      : undefined;
  } catch {
    return undefined;
  }
}

const getPayload = ({ message, props }: Partial<Post>): PostPayload | undefined => {
  const payload = props?.payload;
  return !message && typeof payload?.type === 'string' ? payload : undefined;
};

/**
 * Returns whether a post has a payload, such as a call record, instead of a text. If `shouldReturnPayload` is true,
 * returns the payload itself and not a boolean. Messages of users always have a text, so they can't imitate a payload.
 */
export function isPayloadPost(post: Partial<Post>): boolean;
export function isPayloadPost(post: Partial<Post>, shouldReturnPayload: true): PostPayload | undefined;
export function isPayloadPost(post: Partial<Post>, shouldReturnPayload = false) {
  const payload = getPayload(post);
  return shouldReturnPayload ? payload : Boolean(payload);
}

/** The server sends this message in the name of the doctor when a visit starts. The chat never shows it. */
export const CHAT_STARTED_MESSAGE = '__CHAT_STARTED__';
