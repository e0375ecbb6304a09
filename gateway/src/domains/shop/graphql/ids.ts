/** Ids of the shop server: "Product:11" in Base64. */
export const toGlobalId = (type: string, number: number | string) =>
  Buffer.from(`${type}:${number}`).toString('base64');

/** Takes an id also as it reads, "Product:11". */
export const normalizeGlobalId = (id: string) => (id.includes(':') ? Buffer.from(id).toString('base64') : id);
