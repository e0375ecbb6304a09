/** The gateway forwards requests below this path to the chat server. */
export const MATTERMOST = 'chat/v4';

const CHANNELS = `${MATTERMOST}/users/me/teams/{TEAM_ID}/channels`;

/** Paths relative to the "/api/" of the gateway. The HTTP client replaces "{TEAM_ID}" when it sends a request. */
export const URLS = {
  MATTERMOST,
  /** Handled by the clinic and not by the chat server: the clinic knows which chat account belongs to the user. */
  LOGIN: 'telehealth/v1/chat/login/',
  CHANNEL_MEMBERS: `${CHANNELS}/members`,
  CHANNELS: `${CHANNELS}?include_deleted=false&last_delete_at=0`,
  /** The same path as `MATTERMOST`. The query keys of all posts start with it. */
  CHAT: MATTERMOST,
  POSTS: (channelId: string) => `${MATTERMOST}/channels/${encodeURIComponent(channelId)}/posts`,
  CHAT_POST: `${MATTERMOST}/posts`,
  CHAT_POST_DELETE: `${MATTERMOST}/posts`,
  CHAT_UPLOAD: `${MATTERMOST}/files`,
  VIEW_CHANNEL: `${MATTERMOST}/channels/members/me/view`,
};
