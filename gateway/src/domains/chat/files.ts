import { defineDomain, type GatewayRequest, GatewayResponse, rawResponse } from '../../domain.ts';
import {
  type ChatServer,
  chat,
  chatError,
  chatNotFound,
  chatRoute,
  findVisit,
  getVisits,
  publishPost,
} from './chat.ts';
import { createFileContent } from './fileContents.ts';
import { DOCTOR, getChatUserId, type StoredFile, storeFile } from './visits.ts';

type Form = { get: (field: string) => unknown };

async function sentFile({ headers, bytes }: GatewayRequest) {
  const form = await new Response(new Uint8Array(bytes), { headers }).formData().catch(() => undefined);
  const file = (form as Form | undefined)?.get('files');
  return file instanceof File ? file : undefined;
}

/** A file that somebody of the account's own visits has sent. */
function fileFor({ params, account }: GatewayRequest, state: ChatServer): StoredFile | undefined {
  const file = state.files.get(params.id ?? '');
  return getVisits(state, account).some(({ channelId }) => channelId === file?.channelId) ? file : undefined;
}

/** The files of the chat server. */
export const chatFiles = defineDomain<ChatServer>({
  name: 'chatFiles',
  shared: true,
  // They belong to the visits.
  seed: (_seed, world) => world.state(chat),
  routes: {
    'POST chat/v4/files': chatRoute(async (request, state, world) => {
      const { account, query } = request;
      const visit = getVisits(state, account).find(({ channelId }) => channelId === query.channel_id);
      const sent = await sentFile(request);
      if (!visit || !sent) return chatError(400, 'api.file.upload_file.app_error', 'No file came.');
      const file = storeFile(state.files, visit, {
        by: getChatUserId(account),
        at: world.now(),
        name: sent.name,
        mimeType: sent.type,
        bytes: Buffer.from(await sent.arrayBuffer()),
      });
      return new GatewayResponse(201, { fileInfos: [file.info], clientIds: [] });
    }),

    'GET chat/v4/files/:id/info': chatRoute(
      (request, state) => fileFor(request, state)?.info ?? chatNotFound(),
    ),

    'GET chat/v4/files/:id': chatRoute((request, state) => {
      const file = fileFor(request, state);
      return file ? rawResponse(file.bytes, { 'content-type': file.info.mimeType ?? '' }) : chatNotFound();
    }),
  },

  controls: {
    /** The doctor sends a file: {code, send: "report.pdf"}. Its end says what it holds. */
    'POST chatFiles'({ body }, state, world) {
      const visit = findVisit(state, body.code);
      if (!visit) return new GatewayResponse(404, { error: `No such visit: ${body.code}` });
      const sent = { by: DOCTOR, at: world.now(), name: body.send, ...createFileContent(body.send) };
      return publishPost(state, visit, { ...sent, file: storeFile(state.files, visit, sent).info });
    },
  },
});
