import type { CreatePostBody, Post, PostList } from '@mirvela/chat/src/types';
import { SessionStatus } from '@mirvela/data/src/telehealth/enums';
import type { Reservation } from '@mirvela/data/src/telehealth/reservation';
import { defineDomain, type Handler, plain, Reply, type Route, refuse } from '../../domain.ts';
import { toWire } from '../../wire.ts';
import type { World } from '../../world.ts';
import { ratingOf } from '../survey.ts';
import { Streams } from './sockets.ts';
import {
  callRecord,
  DOCTOR,
  makeId,
  makeVisit,
  makeVisits,
  type Plan,
  STARTED,
  type StoredFile,
  TEAM,
  userOf,
  type Visit,
  write,
} from './visits.ts';

export type ChatServer = {
  visits: Visit[];
  /** All files by id, also those that no post names yet. */
  files: Map<string, StoredFile>;
  /** Whom the living tokens of the chat stand for. */
  tokens: Map<string, string>;
  streams: Streams;
};

export const fault = (status: number, id: string, message: string) =>
  new Reply(status, { id, message, statusCode: status });
export const missing = () => fault(404, 'store.sql_channel.get.existing.app_error', 'Not found.');
const forbidden = () => fault(403, 'api.context.permissions.app_error', 'Not allowed.');

/** A route of the chat server, which knows its own tokens and not those of the app. */
export const forMembers = (handle: Handler<ChatServer>): Route<ChatServer> => ({
  open: true,
  handle(request, state, world) {
    const account = state.tokens.get(request.headers.authorization?.replace(/^Bearer /, '') ?? '');
    if (!account) return fault(401, 'api.context.session_expired.app_error', 'Sign in again.');
    return handle({ ...request, account }, state, world);
  },
});

export const visitsOf = ({ visits }: ChatServer, account: string) =>
  visits.filter((visit) => visit.account === account && visit.status);
const channelOf = (state: ChatServer, account: string, channelId: string) =>
  visitsOf(state, account).find((visit) => visit.channelId === channelId);
export const visitBy = ({ visits }: ChatServer, code: string, account?: string) =>
  visits.find(
    ({ reservation, ...visit }) => reservation.code === code && (!account || visit.account === account),
  );

/** A visit is rated once. */
export const surveyOf = ({ reservation: { surveySlug, code }, account }: Visit, world: World) =>
  surveySlug && ratingOf(world, surveySlug, { reservationCode: code }, account) === undefined
    ? surveySlug
    : undefined;

const detail = (visit: Visit, world: World): Reservation => ({
  ...visit.reservation,
  surveySlug: surveyOf(visit, world),
  ...(visit.status && { session: { channelId: visit.channelId, status: visit.status } }),
});

const tellPost = ({ streams }: ChatServer, event: string, { account, channelId }: Visit, post: Post) => {
  const data = { channel_type: 'P', team_id: TEAM, post: JSON.stringify(toWire(post)) };
  streams.tell(account, event, post.metadata?.files ? { ...data, otherFile: 'true' } : data, channelId);
  return post;
};

/** What the doctor writes, told to all who are there. */
export const post = (state: ChatServer, visit: Visit, written: Parameters<typeof write>[1]) =>
  tellPost(state, 'posted', visit, write(visit, written));

function remove(state: ChatServer, visit: Visit, removed: Post) {
  visit.posts = visit.posts.filter(({ id }) => id !== removed.id);
  tellPost(state, 'post_deleted', visit, removed);
}

function pageOf({ posts }: Visit, page: number, size: number): PostList {
  const newestFirst = posts.toReversed();
  const start = page * size;
  const shown = newestFirst.slice(start, start + size);
  const quoted = posts.filter(({ id }) => shown.some(({ rootId }) => rootId === id));
  return {
    order: shown.map(({ id }) => id),
    posts: Object.fromEntries([...shown, ...quoted].map((item) => [item.id, item])),
    nextPostId: newestFirst[start - 1]?.id ?? '',
    prevPostId: newestFirst[start + size]?.id ?? '',
  };
}

function changeStatus(state: ChatServer, visit: Visit, status: SessionStatus, at: number) {
  const isNew = !visit.status;
  visit.status = status;
  const { account, channelId } = visit;
  if (isNew)
    state.streams.tell(account, 'user_added', { user_id: userOf(account), team_id: TEAM }, channelId);
  if (status === SessionStatus.Chatting) return post(state, visit, { by: DOCTOR, at, message: STARTED });
  if (isNew) return;
  const channelMember = JSON.stringify({ channel_id: channelId, user_id: userOf(account) });
  state.streams.tell(account, 'channel_member_updated', { channelMember }, channelId);
}

/** The visits of the clinic, and the chat server on which patients and doctors talk. */
export const chat = defineDomain<ChatServer>({
  name: 'chat',
  shared: true,
  seed(seed, world) {
    const files = new Map<string, StoredFile>();
    const visits = seed === 'new' ? [] : makeVisits(world.now(), files, seed === 'late' ? 120 : 0);
    return { visits, files, tokens: new Map(), streams: new Streams() };
  },
  routes: {
    'GET telehealth/v1/chat/login/'({ account }, { tokens }) {
      const token = makeId();
      tokens.set(token, account);
      return { token, userId: userOf(account), teamId: TEAM };
    },

    'GET telehealth/v3/reservations/:code/'({ params, account }, state, world) {
      const visit = visitBy(state, params.code ?? '', account);
      if (!visit) return refuse(404, 'این مشاوره پیدا نشد.');
      if (visit.readings) {
        visit.readings -= 1;
        if (!visit.readings) changeStatus(state, visit, SessionStatus.WaitingForDoctor, world.now());
      }
      return detail(visit, world);
    },

    'GET telehealth/v1/chat/export-chat/:code/'({ params, account, headers }, state) {
      const visit = visitBy(state, params.code ?? '', account);
      if (!visit) return refuse(404, 'این مشاوره پیدا نشد.');
      return { url: `http://${headers.host}/exports/${visit.channelId}.txt` };
    },

    'GET /exports/:name': {
      open: true,
      handle({ params }, { visits }) {
        const visit = visits.find(({ channelId }) => `${channelId}.txt` === params.name);
        if (!visit) return missing();
        const lines = visit.posts
          .filter(({ message }) => message && message !== STARTED)
          .map(({ userId, message }) => `${userId === DOCTOR ? 'پزشک' : 'شما'}: ${message}\n`);
        return plain(lines.join(''), {
          'content-type': 'text/plain; charset=utf-8',
          'content-disposition': `attachment; filename="${visit.reservation.code}.txt"`,
        });
      },
    },

    'GET chat/v4/users/me/teams/:team/channels': forMembers(({ account, params }, state) =>
      params.team === TEAM
        ? visitsOf(state, account).map(({ channelId, reservation, total }) => ({
            id: channelId,
            name: reservation.code.toLowerCase(),
            type: 'P',
            totalMsgCount: total,
          }))
        : forbidden(),
    ),

    'GET chat/v4/users/me/teams/:team/channels/members': forMembers(({ account, params }, state) =>
      params.team === TEAM
        ? visitsOf(state, account).map(({ channelId, seen }) => ({
            channelId,
            userId: userOf(account),
            msgCount: seen,
          }))
        : forbidden(),
    ),

    'POST chat/v4/channels/members/me/view': forMembers(({ account, body }, state) => {
      const visit = channelOf(state, account, body.channelId);
      if (!visit) return forbidden();
      visit.seen = visit.total;
      return { status: 'OK' };
    }),

    'GET chat/v4/channels/:id/posts': forMembers(({ account, params, query }, state) => {
      const visit = channelOf(state, account, params.id ?? '');
      return visit ? pageOf(visit, Number(query.page ?? 0), Number(query.per_page ?? 60)) : forbidden();
    }),

    'POST chat/v4/posts': forMembers(({ account, body }, state, world) => {
      const { channelId, message, rootId, fileIds = [] } = body as CreatePostBody;
      const visit = channelOf(state, account, channelId);
      if (!visit) return forbidden();
      const file = state.files.get(fileIds[0] ?? '')?.info;
      if (fileIds.length && file?.userId !== userOf(account)) return forbidden();
      if (!message && !file) return fault(400, 'api.post.create_post.empty.app_error', 'Nothing to post.');
      const written = { by: userOf(account), at: world.now(), message, rootId, file };
      return new Reply(201, post(state, visit, written));
    }),

    'DELETE chat/v4/posts/:id': forMembers(({ account, params }, state) => {
      const visit = visitsOf(state, account).find(({ posts }) => posts.some(({ id }) => id === params.id));
      const removed = visit?.posts.find(({ id }) => id === params.id);
      if (!visit || !removed) return missing();
      if (removed.userId !== userOf(account)) return forbidden();
      remove(state, visit, removed);
      return { status: 'OK' };
    }),
  },

  sockets: {
    '/api/chat/v4/websocket'(socket, world) {
      const { streams, tokens } = world.state(chat);
      streams.accept(socket, (token = '') => tokens.get(token));
    },
  },

  controls: {
    /** How many event streams are open. */
    'GET chat': (_request, { streams }) => ({ sockets: streams.size }),

    /**
     * Plays the doctor: {code, say, reply_to?}, {code, call}, {code, remove}, {code, status}. Plays the network:
     * {sockets: "close" | "refuse" | "mute" | "open"}. Ends the tokens of the chat: {expire: true}.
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
      const visit = visitBy(state, body.code);
      if (!visit) return new Reply(404, { error: `No such visit: ${body.code}` });
      const at = world.now();
      if (body.say) return post(state, visit, { by: DOCTOR, at, message: body.say, rootId: body.reply_to });
      if (body.call) return post(state, visit, { by: DOCTOR, at, payload: callRecord(body.call) });
      if (body.status) return changeStatus(state, visit, body.status, at);
      const removed = visit.posts.find(({ id }) => id === body.remove);
      if (!removed) return new Reply(404, { error: `No such post: ${body.remove}` });
      remove(state, visit, removed);
      return {};
    },
  },
});

/** Takes in a visit that has been paid for, and returns its session if that opens without waiting. */
export function admit(world: World, account: string, code: string, readings: number, plan: Plan) {
  const state = world.state(chat);
  const visit = { ...makeVisit(code, plan, account), readings };
  state.visits.push(visit);
  if (!readings) changeStatus(state, visit, SessionStatus.WaitingForDoctor, plan.created);
  return detail(visit, world).session;
}
