import { Share } from 'react-native';

export const canShare = () => true;

/** Hands a link on to another app. Android takes the message alone: the link stands in it, too. */
export async function share({ title, text, url }: { title: string; text: string; url: string }) {
  await Share.share({ title, message: `${text}\n\n${url}`, url });
}

/** Phones share only files that lie on them. */
export const shareFile = async (_file: File) => false;
