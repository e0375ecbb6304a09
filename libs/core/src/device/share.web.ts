/** Many browsers on desktops have no way to share. */
export const canShare = () => typeof navigator.share === 'function';

/** Hands a link on to another app. Fails when the browser refuses, and also when she thinks better of it. */
export async function share(link: { title: string; text: string; url: string }) {
  await navigator.share(link);
}

/** Hands on a file alone. Answers false where files of this kind can't be shared. */
export async function shareFile(file: File): Promise<boolean> {
  const content = { files: [file] };
  if (!canShare() || !navigator.canShare?.(content)) return false;
  await navigator.share(content);
  return true;
}
