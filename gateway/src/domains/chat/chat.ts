import type { CreatePostBody, Post, PostList } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import {
  defineDomain,
  errorResponse,
  GatewayResponse,
  type Handler,
  type Route,
  rawResponse,
} from '../../domain.ts';
import { keysToSnake } from '../../keyCase.ts';
import type { World } from '../../world.ts';
import { getSurveyRating } from '../survey.ts';
import { EventStreams } from './sockets.ts';
import {
  addPost,
  CHAT_STARTED_MESSAGE,
  createCallPayload,
  DOCTOR_USER_ID,
  getChatUserId,
  makeId,
  makeVisit,
  makeVisits,
  type StoredFile,
  TEAM_ID,
  type Visit,
  type VisitOptions,
} from './visits.ts';

export type ChatServer = {
  visits: Visit[];
  /** By file id. Also contains uploaded files that no post refers to yet. */
  files: Map<string, StoredFile>;
  /** The account id for each valid token of the chat server. */
  tokens: Map<string, string>;
  streams: EventStreams;
};

export const chatError = (status: number, id: string, message: string) =>
  new GatewayResponse(status, { id, message, statusCode: status });
export const chatNotFound = () => chatError(404, 'store.sql_channel.get.existing.app_error', 'Not found.');
const forbidden = () => chatError(403, 'api.context.permissions.app_error', 'Not allowed.');

/** Creates a route that requires a token of the chat server. Access tokens of the app aren't valid there. */
export const chatRoute = (handle: Handler<ChatServer>): Route<ChatServer> => ({
  isPublic: true,
  handle(request, state, world) {
    const account = state.tokens.get(request.headers.authorization?.replace(/^Bearer /, '') ?? '');
    if (!account) return chatError(401, 'api.context.session_expired.app_error', 'Sign in again.');
    return handle({ ...request, account }, state, world);
  },
});

export const getVisits = ({ visits }: ChatServer, account: string) =>
  visits.filter((visit) => visit.account === account && visit.status);
const findVisitByChannel = (state: ChatServer, account: string, channelId: string) =>
  getVisits(state, account).find((visit) => visit.channelId === channelId);
export const findVisit = ({ visits }: ChatServer, code: string, account?: string) =>
  visits.find(
    ({ reservation, ...visit }) => reservation.code === code && (!account || visit.account === account),
  );

/** Returns the slug of the visit's survey, or `undefined` if the patient has already rated this visit. */
export const getPendingSurvey = ({ reservation: { surveySlug, code }, account }: Visit, world: World) =>
  surveySlug && getSurveyRating(world, surveySlug, { reservationCode: code }, account) === undefined
    ? surveySlug
    : undefined;

const toReservation = (visit: Visit, world: World): Reservation => ({
  ...visit.reservation,
  surveySlug: getPendingSurvey(visit, world),
  ...(visit.status && { session: { channelId: visit.channelId, status: visit.status } }),
});

const notifyAboutPost = (
  { streams }: ChatServer,
  event: string,
  { account, channelId }: Visit,
  post: Post,
) => {
  const data = { channel_type: 'P', team_id: TEAM_ID, post: JSON.stringify(keysToSnake(post)) };
  streams.notify(account, event, post.metadata?.files ? { ...data, otherFile: 'true' } : data, channelId);
  return post;
};

/** Adds a post to the visit and sends it as an event to the patient's open websockets. */
export const publishPost = (state: ChatServer, visit: Visit, newPost: Parameters<typeof addPost>[1]) =>
  notifyAboutPost(state, 'posted', visit, addPost(visit, newPost));

function removePost(state: ChatServer, visit: Visit, post: Post) {
  visit.posts = visit.posts.filter(({ id }) => id !== post.id);
  notifyAboutPost(state, 'post_deleted', visit, post);
}

function getPostPage({ posts }: Visit, page: number, pageSize: number): PostList {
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

function changeStatus(state: ChatServer, visit: Visit, status: SessionStatus, now: number) {
  const isFirstStatus = !visit.status;
  visit.status = status;
  const { account, channelId } = visit;
  if (isFirstStatus)
    state.streams.notify(
      account,
      'user_added',
      { user_id: getChatUserId(account), team_id: TEAM_ID },
      channelId,
    );
  if (status === SessionStatus.Chatting)
    return publishPost(state, visit, {
      authorId: DOCTOR_USER_ID,
      sentAt: now,
      message: CHAT_STARTED_MESSAGE,
    });
  if (isFirstStatus) return;
  const channelMember = JSON.stringify({ channel_id: channelId, user_id: getChatUserId(account) });
  state.streams.notify(account, 'channel_member_updated', { channelMember }, channelId);
}

/** Reservations of the clinic, and the chat server through which patients and doctors exchange messages. */
export const chat = defineDomain<ChatServer>({
  name: 'chat',
  shared: true,
  seed(seed, world) {
    const files = new Map<string, StoredFile>();
    const visits = seed === 'new' ? [] : makeVisits(world.now(), files, seed === 'late' ? 120 : 0);
    return { visits, files, tokens: new Map(), streams: new EventStreams() };
  },
  routes: {
    'GET telehealth/v1/chat/login/'({ account }, { tokens }) {
      const token = makeId();
      tokens.set(token, account);
      return { token, userId: getChatUserId(account), teamId: TEAM_ID };
    },

    'GET telehealth/v3/reservations/:code/'({ params, account }, state, world) {
      const visit = findVisit(state, params.code ?? '', account);
      if (!visit) return errorResponse(404, 'این مشاوره پیدا نشد.');
      if (visit.pollsUntilOpen) {
        visit.pollsUntilOpen -= 1;
        if (!visit.pollsUntilOpen) changeStatus(state, visit, SessionStatus.WaitingForDoctor, world.now());
      }
      return toReservation(visit, world);
    },

    'GET telehealth/v1/chat/export-chat/:code/'({ params, account, headers }, state) {
      const visit = findVisit(state, params.code ?? '', account);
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
        return rawResponse(lines.join(''), {
          'content-type': 'text/plain; charset=utf-8',
          'content-disposition': `attachment; filename="${visit.reservation.code}.txt"`,
        });
      },
    },

    'GET chat/v4/users/me/teams/:team/channels': chatRoute(({ account, params }, state) =>
      params.team === TEAM_ID
        ? getVisits(state, account).map(({ channelId, reservation, postCount }) => ({
            id: channelId,
            name: reservation.code.toLowerCase(),
            type: 'P',
            totalMsgCount: postCount,
          }))
        : forbidden(),
    ),

    'GET chat/v4/users/me/teams/:team/channels/members': chatRoute(({ account, params }, state) =>
      params.team === TEAM_ID
        ? getVisits(state, account).map(({ channelId, seenCount }) => ({
            channelId,
            userId: getChatUserId(account),
            msgCount: seenCount,
          }))
        : forbidden(),
    ),

    'POST chat/v4/channels/members/me/view': chatRoute(({ account, body }, state) => {
      const visit = findVisitByChannel(state, account, body.channelId);
      if (!visit) return forbidden();
      visit.seenCount = visit.postCount;
      return { status: 'OK' };
    }),

    'GET chat/v4/channels/:id/posts': chatRoute(({ account, params, query }, state) => {
      const visit = findVisitByChannel(state, account, params.id ?? '');
      return visit ? getPostPage(visit, Number(query.page ?? 0), Number(query.per_page ?? 60)) : forbidden();
    }),

    'POST chat/v4/posts': chatRoute(({ account, body }, state, world) => {
      const { channelId, message, rootId, fileIds = [] } = body as CreatePostBody;
      const visit = findVisitByChannel(state, account, channelId);
      if (!visit) return forbidden();
      const file = state.files.get(fileIds[0] ?? '')?.info;
      if (fileIds.length && file?.userId !== getChatUserId(account)) return forbidden();
      if (!message && !file)
        return chatError(400, 'api.post.create_post.empty.app_error', 'Nothing to post.');
      const newPost = { authorId: getChatUserId(account), sentAt: world.now(), message, rootId, file };
      return new GatewayResponse(201, publishPost(state, visit, newPost));
    }),

    'DELETE chat/v4/posts/:id': chatRoute(({ account, params }, state) => {
      const visit = getVisits(state, account).find(({ posts }) => posts.some(({ id }) => id === params.id));
      const removed = visit?.posts.find(({ id }) => id === params.id);
      if (!visit || !removed) return chatNotFound();
      if (removed.userId !== getChatUserId(account)) return forbidden();
      removePost(state, visit, removed);
      return { status: 'OK' };
    }),
  },

  sockets: {
    '/api/chat/v4/websocket'(socket, world) {
      const { streams, tokens } = world.getState(chat);
      streams.accept(socket, (token = '') => tokens.get(token));
    },
  },

  controls: {
    /** Returns the number of authenticated websockets. */
    'GET chat': (_request, { streams }) => ({ sockets: streams.size }),

    /**
     * Simulates events for tests, depending on the body:
     * - `{code, say, reply_to?}`: the doctor posts a message in the visit `code`.
     * - `{code, call}`: the doctor calls the patient, with this result.
     * - `{code, remove}`: the doctor deletes the post with this id.
     * - `{code, status}`: the visit gets this status.
     * - `{sockets: "close" | "refuse" | "mute" | "open"}`: closes all websockets, or sets `EventStreams.mode`.
     * - `{expire: true}`: invalidates all tokens of the chat server.
     */
    'POST chat'({ body }, state, world) {
      const { streams, tokens } = state;
      if (body.sockets) {
        streams.mode = body.sockets === 'close' ? streams.mode : body.sockets;
        if (body.sockets === 'close' || body.sockets === 'refuse') streams.closeAll();
        return { sockets: streams.size };
      }
      if (body.expire) {
        tokens.clear();
        streams.closeAll();
        return {};
      }
      const visit = findVisit(state, body.code);
      if (!visit) return new GatewayResponse(404, { error: `No such visit: ${body.code}` });
      const sentAt = world.now();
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
          payload: createCallPayload(body.call),
        });
      if (body.status) return changeStatus(state, visit, body.status, sentAt);
      const removed = visit.posts.find(({ id }) => id === body.remove);
      if (!removed) return new GatewayResponse(404, { error: `No such post: ${body.remove}` });
      removePost(state, visit, removed);
      return {};
    },
  },
});

/**
 * Adds a paid visit. Its chat opens after the app has polled the reservation `pollsUntilOpen` times.
 * With 0, the chat opens immediately, and its session is returned.
 */
export function addPaidVisit(
  world: World,
  account: string,
  code: string,
  pollsUntilOpen: number,
  options: VisitOptions,
) {
  const state = world.getState(chat);
  const visit = { ...makeVisit(code, options, account), pollsUntilOpen };
  state.visits.push(visit);
  if (!pollsUntilOpen) changeStatus(state, visit, SessionStatus.WaitingForDoctor, options.created);
  return toReservation(visit, world).session;
}
