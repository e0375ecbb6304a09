/** Where the gateway passes the chat server's own paths through. */
export const MATTERMOST = 'chat/v4';

const CHANNELS = `${MATTERMOST}/users/me/teams/{TEAM_ID}/channels`;

/** Paths relative to the gateway's "/api/". "{TEAM_ID}" is filled in when a request goes out. */
export const URLS = {
  MATTERMOST,
  /** Answered by the clinic, not by the chat server. */
  LOGIN: 'telehealth/v1/chat/login/',
  CHANNEL_MEMBERS: `${CHANNELS}/members`,
  CHANNELS: `${CHANNELS}?include_deleted=false&last_delete_at=0`,
  CHAT: MATTERMOST,
  POSTS: (channelId: string) => `${MATTERMOST}/channels/${encodeURIComponent(channelId)}/posts`,
  CHAT_POST: `${MATTERMOST}/posts`,
  CHAT_POST_DELETE: `${MATTERMOST}/posts`,
  CHAT_UPLOAD: `${MATTERMOST}/files`,
  VIEW_CHANNEL: `${MATTERMOST}/channels/members/me/view`,
};
