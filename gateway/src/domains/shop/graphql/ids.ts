/** Creates an id of the shop server: "Product:11", encoded in base64. */
export const toGlobalId = (type: string, idNumber: number | string) =>
  Buffer.from(`${type}:${idNumber}`).toString('base64');

/** Encodes readable ids such as "Product:11", which tests may send, and returns encoded ids unchanged. */
export const encodeIdIfReadable = (id: string) =>
  id.includes(':') ? Buffer.from(id).toString('base64') : id;
