import { Share } from 'react-native';

export const canShare = () => true;

/**
 * The link is part of the message, because Android ignores a separate `url`. iPhones would show the link twice if
 * `url` was set, too.
 */
export async function share({ title, text, url }: { title: string; text: string; url: string }) {
  await Share.share({ title, message: `${text}\n\n${url}` });
}

/** Always false: on phones, only stored files can be shared, not `File` objects. */
export const shareFile = async (_file: File) => false;
