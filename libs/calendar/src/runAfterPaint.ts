/** Runs the callback after the next paint. `requestAnimationFrame` alone isn't enough: it runs before the paint. */
export function runAfterPaint(callback: () => void): () => void {
  let timeout: ReturnType<typeof setTimeout>;
  const frame = requestAnimationFrame(() => {
    timeout = setTimeout(callback);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timeout);
  };
}
