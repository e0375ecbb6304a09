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

/** Structured content of a post without text, such as the record of a phone call. */
export type PostPayload = { type: string; payload: Record<string, unknown> };

export type Post = {
  id: string;
  /**
   * Empty for messages that people write. The chat hides posts with any other type, because the chat server creates
   * them.
   */
  type: string;
  /** The text of the message. For a file, the `identifier` of its upload, by which the app finds this post. */
  message: string;
  userId: string;
  channelId: string;
  /** The post to which this post replies. Empty if it is not a reply. */
  rootId: string;
  createAt: number;
  metadata?: { files?: FileInfo[] };
  props?: { payload?: PostPayload; [name: string]: unknown };
};

/** One page of the posts in a channel. */
export type PostPage = {
  /** The ids of the posts on this page, newest first. */
  order: string[];
  /** Posts by id. Contains the posts of the page and also the posts that they quote. */
  posts: Record<string, Post>;
  /** The id of the next newer post after this page. */
  nextPostId: string;
  /** The id of the next older post before this page. Empty if this page contains the oldest post. */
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

/** A quoted post, as shown above a reply in the list of messages. */
export type QuotedPost = {
  id: string;
  /** The id of the user who wrote the quoted post. */
  rootUserId: string;
  type: QuotedType;
  /** The text of a message, or the name of a file. */
  preview: string;
};

/** The quoted post of a reply, with the fields that the chat shows. */
export type ReplyTarget = {
  /** The id of the first post in the thread. A reply to a reply belongs to the same thread. */
  id: string;
  type: QuotedType;
  /** The text of the quoted message, or the name of the quoted file. */
  preview: string;
  /** True if the user wrote the quoted post. */
  isMine: boolean;
};

/** A file that the user has chosen, and that is not uploaded yet. */
export type PendingUpload = {
  /** A local URI on phones. A `Blob` in browsers. */
  data: string | Blob;
  name: string;
  /** The MIME type, for example "image/png". */
  type: string;
  /** Only the time of day when the user chose the file, for example "14:05". */
  date: string;
  /** Sent as the message of the post. This is how the app recognises the post of this upload. */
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
export type MessageItem = { type: 'message'; data: Post; replyTo?: QuotedPost };
export type FileItem = { type: 'file' | 'image' | 'voice'; data: ChatFile; replyTo?: QuotedPost };
export type CallItem = { type: 'phone'; data: CallRecord };
export type UploadItem = {
  type: 'fileUpload' | 'imageUpload' | 'voiceUpload';
  data: PendingUpload;
  replyTo?: ReplyTarget;
};
export type NoticeItem = { type: 'intro' | 'downloadNotice'; data: Record<string, never> };

/** The entries of a chat that are created from posts. */
export type ChatItemFromPost = DateItem | MessageItem | FileItem | CallItem;

/** Every kind of entry in a chat, including pending uploads and notices, which have no post. */
export type ChatItem = ChatItemFromPost | UploadItem | NoticeItem;

/**
 * The status of a chat as the chat server names it. To decide what to show, use `SessionStatus` from the clinic
 * instead.
 */
export const ChatStatusType = { Canceled: 'Canceled', Finished: 'finished', Active: 'Active' } as const;
