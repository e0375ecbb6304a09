import { drawPng } from '../../drawing.ts';

const RATE = 8000;
const HEADER = 44;

/** A soft tone that rises, so that it can be heard where in it one is. */
function voiceOf(seconds: number): Buffer {
  const count = RATE * seconds;
  const sound = Buffer.alloc(HEADER + count);
  sound.write('RIFF', 0);
  sound.writeUInt32LE(HEADER - 8 + count, 4);
  sound.write('WAVEfmt ', 8);
  sound.writeUInt32LE(16, 16);
  // Plain samples, one channel.
  sound.writeUInt16LE(1, 20);
  sound.writeUInt16LE(1, 22);
  sound.writeUInt32LE(RATE, 24);
  sound.writeUInt32LE(RATE, 28);
  sound.writeUInt16LE(1, 32);
  sound.writeUInt16LE(8, 34);
  sound.write('data', 36);
  sound.writeUInt32LE(count, 40);
  for (let index = 0; index < count; index += 1) {
    const time = index / RATE;
    sound[HEADER + index] = 128 + 40 * Math.sin(2 * Math.PI * (220 + 20 * time) * time);
  }
  return sound;
}

function pdfOf(): Buffer {
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 420 595] >>',
  ];
  const body = objects.map((content, index) => `${index + 1} 0 obj\n${content}\nendobj\n`).join('');
  return Buffer.from(`%PDF-1.4\n${body}trailer\n<< /Root 1 0 R >>\n%%EOF\n`);
}

const page = () => Buffer.from('<!doctype html><title>x</title><script>document.title = "ran"</script>');
const drawing = () => Buffer.from('<svg xmlns="http://www.w3.org/2000/svg"><script>alert(1)</script></svg>');
/** What an iPhone's camera makes, 96 by 128. Node can't draw one. */
const HEIC = [
  'AAAAHGZ0eXBoZWljAAAAAG1pZjFoZWljbWlhZgAAAUJtZXRhAAAAAAAAACFoZGxyAAAAAAAAAABwaWN0AAAAAAAAAAAAAAAA',
  'AAAAAA5waXRtAAAAAAABAAAAImlsb2MAAAAAREAAAQABAAAAAAFmAAEAAAAAAAAAjgAAACNpaW5mAAAAAAABAAAAFWluZmUC',
  'AAAAAAEAAGh2YzEAAAAAwmlwcnAAAACkaXBjbwAAAHhodmNDAQNwAAAAAAAAAAAAHvAA/P34+AAADwMgAAEAGEABDAH//wNw',
  'AAADAJAAAAMAAAMAHroCQCEAAQArQgEBA3AAAAMAkAAAAwAAAwAeoDCAgWW6kkprm4EBAwIAAAMAAgAAAwACECIAAQAHRAHB',
  'crAiQAAAABRpc3BlAAAAAAAAAGAAAACAAAAAEHBpeGkAAAAAAwgICAAAABZpcG1hAAAAAAAAAAEAAQOBAoMAAACWbWRhdAAA',
  'AIooAa8LYLqeItHrNlizA32VsfQ8L41be0mXdnvnKhNkkyPGJOu2DPRWy//hMdPbTj9fzjF7jxttwgZ9wzTPgBFgS7XMZ8kb',
  'bljOdvUZ72IFAt+mtnQYuKr4kzgbY2CTODKC5uprLIZuw/EJ26Afzcx4gWOdMobliXss9eDq5BkCQhT2WqQVBH1w9Iw=',
].join('');
const heic = () => Buffer.from(HEIC, 'base64');

const KINDS: Record<string, [type: string, make: (name: string) => Buffer]> = {
  png: ['image/png', (name) => drawPng(name, 900, 1200)],
  svg: ['image/svg+xml', drawing],
  heic: ['image/heic', heic],
  pdf: ['application/pdf', pdfOf],
  html: ['text/html', page],
  // "voice-3s.wav" lasts three seconds.
  wav: ['audio/wav', (name) => voiceOf(Number(/-(\d+)s\./.exec(name)?.[1] ?? 4))],
};

/** What a file of the seeds holds, and its type: both follow from the end of its name. */
export function createFileContent(name: string): { mimeType: string; bytes: Buffer } {
  const [mimeType, make] = KINDS[name.split('.').at(-1) ?? ''] ?? ['text/plain', () => Buffer.from(name)];
  return { mimeType, bytes: make(name) };
}
