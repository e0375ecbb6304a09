import type { CreatePostBody, Post, PostPage } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import {
  defineDomain,
  errorResponse,
  GatewayResponse,
  type Handler,
  type Route,
  unconvertedResponse,
} from '../../domain.ts';
import { keysToSnakeCase } from '../../keyCase.ts';
import type { Simulation } from '../../simulation.ts';
import { getSurveyRating } from '../survey.ts';
import { ChatWebSockets } from './chatWebSockets.ts';
import {
  addPost,
  CHAT_STARTED_MESSAGE,
  createId,
  createPhoneCallContent,
  createVisit,
  createVisits,
  DOCTOR_USER_ID,
  getChatUserId,
  type StoredFile,
  TEAM_ID,
  type Visit,
  type VisitOptions,
} from './visits.ts';

export type ChatServerState = {
  visits: Visit[];
  /** All files by their id, including uploaded files that no post refers to yet. */
  files: Map<string, StoredFile>;
  /** Account ids by the token of the chat server. Expired tokens are removed. */
  accountIdsByToken: Map<string, string>;
  webSockets: ChatWebSockets;
};

export const chatError = (status: number, id: string, message: string) =>
  new GatewayResponse(status, { id, message, statusCode: status });
export const chatNotFound = () => chatError(404, 'store.sql_channel.get.existing.app_error', 'Not found.');
const forbidden = () => chatError(403, 'api.context.permissions.app_error', 'Not allowed.');

/** Creates a route that requires a token of the chat server. Access tokens of the app aren't valid there. */
export const createChatRoute = (handle: Handler<ChatServerState>): Route<ChatServerState> => ({
  isPublic: true,
  handle(request, state, simulation) {
    const accountId = state.accountIdsByToken.get(
      request.headers.authorization?.replace(/^Bearer /, '') ?? '',
    );
    if (!accountId) return chatError(401, 'api.context.session_expired.app_error', 'Sign in again.');
    return handle({ ...request, accountId }, state, simulation);
  },
});

/** Returns the visits of an account whose chat is open or was open. Visits get a status when their chat opens. */
export const getVisitsWithChat = ({ visits }: ChatServerState, accountId: string) =>
  visits.filter((visit) => visit.accountId === accountId && visit.chatStatus);
const findVisitByChannel = (state: ChatServerState, accountId: string, channelId: string) =>
  getVisitsWithChat(state, accountId).find((visit) => visit.channelId === channelId);
export const findVisit = ({ visits }: ChatServerState, reservationCode: string, accountId?: string) =>
  visits.find(
    ({ reservation, ...visit }) =>
      reservation.code === reservationCode && (!accountId || visit.accountId === accountId),
  );

/** Returns the slug of the visit's survey, or `undefined` if the patient has already rated this visit. */
export const getPendingSurveySlug = (
  { reservation: { surveySlug, code }, accountId }: Visit,
  simulation: Simulation,
) =>
  surveySlug && getSurveyRating(simulation, surveySlug, { reservationCode: code }, accountId) === undefined
    ? surveySlug
    : undefined;

const toReservation = (visit: Visit, simulation: Simulation): Reservation => ({
  ...visit.reservation,
  surveySlug: getPendingSurveySlug(visit, simulation),
  ...(visit.chatStatus && { session: { channelId: visit.channelId, status: visit.chatStatus } }),
});

const notifyAboutPost = (
  { webSockets }: ChatServerState,
  event: string,
  { accountId, channelId }: Visit,
  post: Post,
) => {
  const data = { channel_type: 'P', team_id: TEAM_ID, post: JSON.stringify(keysToSnakeCase(post)) };
  webSockets.notify(
    accountId,
    event,
    post.metadata?.files ? { ...data, otherFile: 'true' } : data,
    channelId,
  );
  return post;
};

/** Adds a post to the visit and sends it as an event to the patient's open websockets. */
export const publishPost = (state: ChatServerState, visit: Visit, newPost: Parameters<typeof addPost>[1]) =>
  notifyAboutPost(state, 'posted', visit, addPost(visit, newPost));

function removePost(state: ChatServerState, visit: Visit, post: Post) {
  visit.posts = visit.posts.filter(({ id }) => id !== post.id);
  notifyAboutPost(state, 'post_deleted', visit, post);
}

function getPostPage({ posts }: Visit, page: number, pageSize: number): PostPage {
  const newestFirst = posts.toReversed();
  const startIndex = page * pageSize;
  const pagePosts = newestFirst.slice(startIndex, startIndex + pageSize);
  const quotedPosts = posts.filter(({ id }) => pagePosts.some(({ rootId }) => rootId === id));
  return {
    order: pagePosts.map(({ id }) => id),
    posts: Object.fromEntries([...pagePosts, ...quotedPosts].map((item) => [item.id, item])),
    nextPostId: newestFirst[startIndex - 1]?.id ?? '',
    prevPostId: newestFirst[startIndex + pageSize]?.id ?? '',
  };
}

function changeStatus(state: ChatServerState, visit: Visit, status: SessionStatus, now: number) {
  const isChatOpening = !visit.chatStatus;
  visit.chatStatus = status;
  const { accountId, channelId } = visit;
  if (isChatOpening)
    state.webSockets.notify(
      accountId,
      'user_added',
      { user_id: getChatUserId(accountId), team_id: TEAM_ID },
      channelId,
    );
  if (status === SessionStatus.Chatting)
    return publishPost(state, visit, {
      authorId: DOCTOR_USER_ID,
      sentAt: now,
      message: CHAT_STARTED_MESSAGE,
    });
  if (isChatOpening) return;
  const channelMember = JSON.stringify({ channel_id: channelId, user_id: getChatUserId(accountId) });
  state.webSockets.notify(accountId, 'channel_member_updated', { channelMember }, channelId);
}

/** Reservations of the clinic, and the chat server through which patients and doctors exchange messages. */
export const chat = defineDomain<ChatServerState>({
  name: 'chat',
  isSharedByAllAccounts: true,
  createState(seed, simulation) {
    const files = new Map<string, StoredFile>();
    const visits = seed === 'new' ? [] : createVisits(simulation.now(), files, seed === 'late' ? 120 : 0);
    return { visits, files, accountIdsByToken: new Map(), webSockets: new ChatWebSockets() };
  },
  routes: {
    'GET telehealth/v1/chat/login/'({ accountId }, { accountIdsByToken }) {
      const token = createId();
      accountIdsByToken.set(token, accountId);
      return { token, userId: getChatUserId(accountId), teamId: TEAM_ID };
    },

    'GET telehealth/v3/reservations/:code/'({ params, accountId }, state, simulation) {
      const visit = findVisit(state, params.code ?? '', accountId);
      if (!visit) return errorResponse(404, 'این مشاوره پیدا نشد.');
      if (visit.pollsUntilChatOpens) {
        visit.pollsUntilChatOpens -= 1;
        if (!visit.pollsUntilChatOpens)
          changeStatus(state, visit, SessionStatus.WaitingForDoctor, simulation.now());
      }
      return toReservation(visit, simulation);
    },

    'GET telehealth/v1/chat/export-chat/:code/'({ params, accountId, headers }, state) {
      const visit = findVisit(state, params.code ?? '', accountId);
      if (!visit) return errorResponse(404, 'این مشاوره پیدا نشد.');
      return { url: `http://${headers.host}/exports/${visit.channelId}.txt` };
    },

    'GET /exports/:name': {
      isPublic: true,
      handle({ params }, { visits }) {
        const visit = visits.find(({ channelId }) => `${channelId}.txt` === params.name);
        if (!visit) return chatNotFound();
        const lines = visit.posts
          .filter(({ message }) => message && message !== CHAT_STARTED_MESSAGE)
          .map(({ userId, message }) => `${userId === DOCTOR_USER_ID ? 'پزشک' : 'شما'}: ${message}\n`);
        return unconvertedResponse(lines.join(''), {
          'content-type': 'text/plain; charset=utf-8',
          'content-disposition': `attachment; filename="${visit.reservation.code}.txt"`,
        });
      },
    },

    'GET chat/v4/users/me/teams/:team/channels': createChatRoute(({ accountId, params }, state) =>
      params.team === TEAM_ID
        ? getVisitsWithChat(state, accountId).map(({ channelId, reservation, postCount }) => ({
            id: channelId,
            name: reservation.code.toLowerCase(),
            type: 'P',
            totalMsgCount: postCount,
          }))
        : forbidden(),
    ),

    'GET chat/v4/users/me/teams/:team/channels/members': createChatRoute(({ accountId, params }, state) =>
      params.team === TEAM_ID
        ? getVisitsWithChat(state, accountId).map(({ channelId, seenPostCount }) => ({
            channelId,
            userId: getChatUserId(accountId),
            msgCount: seenPostCount,
          }))
        : forbidden(),
    ),

    'POST chat/v4/channels/members/me/view': createChatRoute(({ accountId, body }, state) => {
      const visit = findVisitByChannel(state, accountId, body.channelId);
      if (!visit) return forbidden();
      visit.seenPostCount = visit.postCount;
      return { status: 'OK' };
    }),

    'GET chat/v4/channels/:id/posts': createChatRoute(({ accountId, params, query }, state) => {
      const visit = findVisitByChannel(state, accountId, params.id ?? '');
      return visit ? getPostPage(visit, Number(query.page ?? 0), Number(query.per_page ?? 60)) : forbidden();
    }),

    'POST chat/v4/posts': createChatRoute(({ accountId, body }, state, simulation) => {
      const { channelId, message, rootId, fileIds = [] } = body as CreatePostBody;
      const visit = findVisitByChannel(state, accountId, channelId);
      if (!visit) return forbidden();
      const file = state.files.get(fileIds[0] ?? '')?.info;
      if (fileIds.length && file?.userId !== getChatUserId(accountId)) return forbidden();
      if (!message && !file)
        return chatError(400, 'api.post.create_post.empty.app_error', 'Nothing to post.');
      const newPost = { authorId: getChatUserId(accountId), sentAt: simulation.now(), message, rootId, file };
      return new GatewayResponse(201, publishPost(state, visit, newPost));
    }),

    'DELETE chat/v4/posts/:id': createChatRoute(({ accountId, params }, state) => {
      const visit = getVisitsWithChat(state, accountId).find(({ posts }) =>
        posts.some(({ id }) => id === params.id),
      );
      const deletedPost = visit?.posts.find(({ id }) => id === params.id);
      if (!visit || !deletedPost) return chatNotFound();
      if (deletedPost.userId !== getChatUserId(accountId)) return forbidden();
      removePost(state, visit, deletedPost);
      return { status: 'OK' };
    }),
  },

  webSocketHandlers: {
    '/api/chat/v4/websocket'(socket, simulation) {
      const { webSockets, accountIdsByToken } = simulation.getState(chat);
      webSockets.acceptSocket(socket, (token = '') => accountIdsByToken.get(token));
    },
  },

  testControls: {
    /** Returns the number of authenticated websockets. */
    'GET chat': (_request, { webSockets }) => ({ sockets: webSockets.size }),

    /**
     * Simulates events for tests, depending on the body:
     * - `{code, say, reply_to?}`: the doctor posts the text `say` in the visit with this reservation code.
     * - `{code, call: "success"}`: the doctor phones the patient. `call` is the result of the phone call.
     * - `{code, remove}`: the doctor deletes the post with the id `remove`.
     * - `{code, status}`: the visit gets this status.
     * - `{sockets: "close" | "refuse" | "mute" | "open"}`: closes all websockets, or sets `EventStreams.mode`.
     * - `{expire: true}`: invalidates all tokens of the chat server.
     */
    'POST chat'({ body }, state, simulation) {
      const { webSockets, accountIdsByToken } = state;
      if (body.sockets) {
        webSockets.simulatedMode = body.sockets === 'close' ? webSockets.simulatedMode : body.sockets;
        if (body.sockets === 'close' || body.sockets === 'refuse') webSockets.closeAll();
        return { sockets: webSockets.size };
      }
      if (body.expire) {
        accountIdsByToken.clear();
        webSockets.closeAll();
        return {};
      }
      const visit = findVisit(state, body.code);
      if (!visit) return new GatewayResponse(404, { error: `No such visit: ${body.code}` });
      const sentAt = simulation.now();
      if (body.say)
        return publishPost(state, visit, {
          authorId: DOCTOR_USER_ID,
          sentAt,
          message: body.say,
          rootId: body.reply_to,
        });
      if (body.call)
        return publishPost(state, visit, {
          authorId: DOCTOR_USER_ID,
          sentAt,
          structuredContent: createPhoneCallContent(body.call),
        });
      if (body.status) return changeStatus(state, visit, body.status, sentAt);
      const deletedPost = visit.posts.find(({ id }) => id === body.remove);
      if (!deletedPost) return new GatewayResponse(404, { error: `No such post: ${body.remove}` });
      removePost(state, visit, deletedPost);
      return {};
    },
  },
});

/**
 * Adds a paid visit. Its chat opens after the app has polled the reservation `pollsUntilChatOpens` times.
 * With 0, the chat opens immediately, and its session is returned.
 */
export function addPaidVisit(
  simulation: Simulation,
  accountId: string,
  reservationCode: string,
  pollsUntilChatOpens: number,
  options: VisitOptions,
) {
  const state = simulation.getState(chat);
  const visit = { ...createVisit(reservationCode, options, accountId), pollsUntilChatOpens };
  state.visits.push(visit);
  if (!pollsUntilChatOpens)
    changeStatus(state, visit, SessionStatus.WaitingForDoctor, options.createdTimestamp);
  return toReservation(visit, simulation).session;
}
