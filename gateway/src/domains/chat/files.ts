import { defineDomain, type GatewayRequest, GatewayResponse, unconvertedResponse } from '../../domain.ts';
import {
  type ChatServerState,
  chat,
  chatError,
  chatNotFound,
  createChatRoute,
  findVisit,
  getVisitsWithChat,
  publishPost,
} from './chat.ts';
import { createFileContent } from './fileContents.ts';
import { DOCTOR_USER_ID, getChatUserId, type StoredFile, storeFile } from './visits.ts';

type FormFields = { get: (field: string) => unknown };

async function readUploadedFile({ headers, bodyBytes }: GatewayRequest) {
  const form = await new Response(new Uint8Array(bodyBytes), { headers }).formData().catch(() => undefined);
  const file = (form as FormFields | undefined)?.get('files');
  return file instanceof File ? file : undefined;
}

/** Returns the requested file if it belongs to a visit of this account. Files of other patients must stay private. */
function findAccessibleFile(
  { params, accountId }: GatewayRequest,
  state: ChatServerState,
): StoredFile | undefined {
  const file = state.files.get(params.id ?? '');
  return getVisitsWithChat(state, accountId).some(({ channelId }) => channelId === file?.channelId)
    ? file
    : undefined;
}

/** Uploads and downloads of files on the chat server. */
export const chatFiles = defineDomain<ChatServerState>({
  name: 'chatFiles',
  isSharedByAllAccounts: true,
  // Files are stored in the state of the `chat` domain, because posts refer to them.
  createState: (_seed, simulation) => simulation.getState(chat),
  routes: {
    'POST chat/v4/files': createChatRoute(async (request, state, simulation) => {
      const { accountId, query } = request;
      const visit = getVisitsWithChat(state, accountId).find(
        ({ channelId }) => channelId === query.channel_id,
      );
      const uploadedFile = await readUploadedFile(request);
      if (!visit || !uploadedFile) return chatError(400, 'api.file.upload_file.app_error', 'No file came.');
      const bytes = Buffer.from(await uploadedFile.arrayBuffer());
      const file = storeFile(state.files, visit, {
        authorId: getChatUserId(accountId),
        sentAt: simulation.now(),
        name: uploadedFile.name,
        mimeType: uploadedFile.type,
        getBytes: () => bytes,
      });
      return new GatewayResponse(201, { fileInfos: [file.info], clientIds: [] });
    }),

    'GET chat/v4/files/:id/info': createChatRoute(
      (request, state) => findAccessibleFile(request, state)?.info ?? chatNotFound(),
    ),

    'GET chat/v4/files/:id': createChatRoute((request, state) => {
      const file = findAccessibleFile(request, state);
      return file
        ? unconvertedResponse(file.getBytes(), { 'content-type': file.info.mimeType ?? '' })
        : chatNotFound();
    }),
  },

  testControls: {
    /**
     * Posts a file as the doctor: `{code, send: "report.pdf"}`. `code` is the reservation code, `send` the file name.
     */
    'POST chatFiles'({ body }, state, simulation) {
      const visit = findVisit(state, body.code);
      if (!visit) return new GatewayResponse(404, { error: `No such visit: ${body.code}` });
      const newFile = {
        authorId: DOCTOR_USER_ID,
        sentAt: simulation.now(),
        name: body.send,
        ...createFileContent(body.send),
      };
      return publishPost(state, visit, { ...newFile, file: storeFile(state.files, visit, newFile).info });
    },
  },
});
