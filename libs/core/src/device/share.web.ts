/** Many desktop browsers don't support sharing. */
export const canShare = () => typeof navigator.share === 'function';

/** Rejects if the browser refuses to share, and also if the user closes the share dialog. */
export async function share(link: { title: string; text: string; url: string }) {
  await navigator.share(link);
}

/** Returns false if the browser can't share files of this type. */
export async function shareFile(file: File): Promise<boolean> {
  const content = { files: [file] };
  if (!canShare() || !navigator.canShare?.(content)) return false;
  await navigator.share(content);
  return true;
}
