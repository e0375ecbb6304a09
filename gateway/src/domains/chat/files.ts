import { defineDomain, type GatewayRequest, plain, Reply } from '../../domain.ts';
import { type ChatServer, chat, fault, forMembers, missing, post, visitBy, visitsOf } from './chat.ts';
import { contentOf } from './contents.ts';
import { DOCTOR, makeFile, type StoredFile, userOf } from './visits.ts';

type Form = { get: (field: string) => unknown };

async function sentFile({ headers, bytes }: GatewayRequest) {
  const form = await new Response(new Uint8Array(bytes), { headers }).formData().catch(() => undefined);
  const file = (form as Form | undefined)?.get('files');
  return file instanceof File ? file : undefined;
}

/** A file that somebody of the account's own visits has sent. */
function fileFor({ params, account }: GatewayRequest, state: ChatServer): StoredFile | undefined {
  const file = state.files.get(params.id ?? '');
  return visitsOf(state, account).some(({ channelId }) => channelId === file?.channelId) ? file : undefined;
}

/** The files of the chat server. */
export const chatFiles = defineDomain<ChatServer>({
  name: 'chatFiles',
  shared: true,
  // They belong to the visits.
  seed: (_seed, world) => world.state(chat),
  routes: {
    'POST chat/v4/files': forMembers(async (request, state, world) => {
      const { account, query } = request;
      const visit = visitsOf(state, account).find(({ channelId }) => channelId === query.channel_id);
      const sent = await sentFile(request);
      if (!visit || !sent) return fault(400, 'api.file.upload_file.app_error', 'No file came.');
      const file = makeFile(state.files, visit, {
        by: userOf(account),
        at: world.now(),
        name: sent.name,
        mimeType: sent.type,
        bytes: Buffer.from(await sent.arrayBuffer()),
      });
      return new Reply(201, { fileInfos: [file.info], clientIds: [] });
    }),

    'GET chat/v4/files/:id/info': forMembers((request, state) => fileFor(request, state)?.info ?? missing()),

    'GET chat/v4/files/:id': forMembers((request, state) => {
      const file = fileFor(request, state);
      return file ? plain(file.bytes, { 'content-type': file.info.mimeType ?? '' }) : missing();
    }),
  },

  controls: {
    /** The doctor sends a file: {code, send: "report.pdf"}. Its end says what it holds. */
    'POST chatFiles'({ body }, state, world) {
      const visit = visitBy(state, body.code);
      if (!visit) return new Reply(404, { error: `No such visit: ${body.code}` });
      const sent = { by: DOCTOR, at: world.now(), name: body.send, ...contentOf(body.send) };
      return post(state, visit, { ...sent, file: makeFile(state.files, visit, sent).info });
    },
  },
});
