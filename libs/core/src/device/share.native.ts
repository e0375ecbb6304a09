import { Share } from 'react-native';

export const canShare = () => true;

/** Hands a link on to another app. It stands in the message: Android takes nothing else, and iPhones would add it. */
export async function share({ title, text, url }: { title: string; text: string; url: string }) {
  await Share.share({ title, message: `${text}\n\n${url}` });
}

/** Phones share only files that lie on them. */
export const shareFile = async (_file: File) => false;
