import type { Date } from '@mirvela/date';

export type FileInfo = {
  id: string;
  postId: string;
  userId: string;
  name: string;
  mimeType?: string;
  /** In bytes. */
  size: number;
  createAt: number;
};

/** What a post carries in place of a text, such as the record of a call. */
export type PostPayload = { type: string; payload: Record<string, unknown> };

export type Post = {
  id: string;
  /** Empty for what people write. Anything else is the server's own and never shown. */
  type: string;
  /** The text; of a file the identifier under which it was uploaded. */
  message: string;
  userId: string;
  channelId: string;
  /** The post that this one answers; empty for none. */
  rootId: string;
  createAt: number;
  metadata?: { files?: FileInfo[] };
  props?: { payload?: PostPayload; [name: string]: unknown };
};

/** A page of a channel's posts. */
export type PostList = {
  /** Newest first. */
  order: string[];
  /** By id: the posts of the page, and those that they answer. */
  posts: Record<string, Post>;
  nextPostId: string;
  /** Empty when there are no older posts. */
  prevPostId: string;
};

export type CreatePostBody = {
  channelId: string;
  message: string;
  rootId?: string;
  fileIds: string[];
  userId?: string;
  createAt?: number;
  updateAt?: number;
  replyCount?: number;
  metadata?: object;
  props?: Record<string, unknown>;
};

export type QuotedType = 'message' | 'image' | 'voice' | 'file';

/** A quoted post as the list of posts gives it. */
export type ReplyPreview = {
  id: string;
  rootUserId: string;
  type: QuotedType;
  /** The text, or the name of the file. */
  preview: string;
};

/** The post that a new message answers. */
export type ReplyTarget = {
  /** The post to which the answer is attached: the first one of its thread. */
  id: string;
  type: QuotedType;
  preview: string;
  isMine: boolean;
};

/** A file that she has chosen and that the server doesn't have yet. */
export type PendingUpload = {
  /** A local address on phones, a file in browsers and for recordings. */
  data: string | Blob;
  name: string;
  /** The MIME type. */
  type: string;
  /** When it was chosen, as hours and minutes. */
  date: string;
  /** Becomes the message of the post, which tells it from all others. */
  identifier: string;
  rootId?: string;
};

export type ChatFile = FileInfo & Pick<Post, 'message' | 'rootId'>;

export type CallRecord = {
  titleDoctor: string;
  titlePatient: string;
  descriptionDoctor: string;
  descriptionPatient: string;
  status: 'failure' | 'unknown' | (string & {});
  /** In milliseconds. */
  date: number;
};

export type DateItem = { type: 'date'; data: Date };
export type MessageItem = { type: 'message'; data: Post; replyTo?: ReplyPreview };
export type FileItem = { type: 'file' | 'image' | 'voice'; data: ChatFile; replyTo?: ReplyPreview };
export type CallItem = { type: 'phone'; data: CallRecord };
export type UploadItem = {
  type: 'fileUpload' | 'imageUpload' | 'voiceUpload';
  data: PendingUpload;
  replyTo?: ReplyTarget;
};
export type NoticeItem = { type: 'intro' | 'downloadNotice'; data: Record<string, never> };

/** What the posts of a channel become. */
export type PostItem = DateItem | MessageItem | FileItem | CallItem;

/** An entry of the chat, whoever adds it. */
export type ChatItem = PostItem | UploadItem | NoticeItem;

/** How far a chat is, in the chat server's own words. The clinic's `SessionStatus` decides what is shown. */
export const ChatStatusType = { Canceled: 'Canceled', Finished: 'finished', Active: 'Active' } as const;
