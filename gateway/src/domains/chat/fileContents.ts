import { composePicture } from '../../pictures/composePicture.ts';
import { parseFileName } from '../../pictures/parseFileName.ts';
import { renderPngSync } from '../../pictures/renderPng.ts';

const SAMPLES_PER_SECOND = 8000;
const WAV_HEADER_BYTES = 44;

/** Creates a recording with a rising tone, so that testers can hear whether seeking to another position works. */
function createWavFile(durationSeconds: number): Buffer {
  const sampleCount = SAMPLES_PER_SECOND * durationSeconds;
  const wavFile = Buffer.alloc(WAV_HEADER_BYTES + sampleCount);
  wavFile.write('RIFF', 0);
  wavFile.writeUInt32LE(WAV_HEADER_BYTES - 8 + sampleCount, 4);
  wavFile.write('WAVEfmt ', 8);
  wavFile.writeUInt32LE(16, 16);
  // Format 1 is uncompressed PCM. The second 1 is the number of channels.
  wavFile.writeUInt16LE(1, 20);
  wavFile.writeUInt16LE(1, 22);
  wavFile.writeUInt32LE(SAMPLES_PER_SECOND, 24);
  wavFile.writeUInt32LE(SAMPLES_PER_SECOND, 28);
  wavFile.writeUInt16LE(1, 32);
  wavFile.writeUInt16LE(8, 34);
  wavFile.write('data', 36);
  wavFile.writeUInt32LE(sampleCount, 40);
  for (let index = 0; index < sampleCount; index += 1) {
    const time = index / SAMPLES_PER_SECOND;
    wavFile[WAV_HEADER_BYTES + index] = 128 + 40 * Math.sin(2 * Math.PI * (220 + 20 * time) * time);
  }
  return wavFile;
}

function createPdfFile(): Buffer {
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 420 595] >>',
  ];
  const body = objects.map((content, index) => `${index + 1} 0 obj\n${content}\nendobj\n`).join('');
  return Buffer.from(`%PDF-1.4\n${body}trailer\n<< /Root 1 0 R >>\n%%EOF\n`);
}

// The HTML and SVG files contain scripts, as a malicious upload would. The app must never run them.
const createHtmlFileWithScript = () =>
  Buffer.from('<!doctype html><title>x</title><script>document.title = "ran"</script>');
const createSvgFileWithScript = () =>
  Buffer.from('<svg xmlns="http://www.w3.org/2000/svg"><script>alert(1)</script></svg>');
/** A photo of 96 by 128 pixels in the format of iPhone cameras. It is stored here because Node.js can't encode HEIC. */
const HEIC_BASE64 = [
  'AAAAHGZ0eXBoZWljAAAAAG1pZjFoZWljbWlhZgAAAUJtZXRhAAAAAAAAACFoZGxyAAAAAAAAAABwaWN0AAAAAAAAAAAAAAAA',
  'AAAAAA5waXRtAAAAAAABAAAAImlsb2MAAAAAREAAAQABAAAAAAFmAAEAAAAAAAAAjgAAACNpaW5mAAAAAAABAAAAFWluZmUC',
  'AAAAAAEAAGh2YzEAAAAAwmlwcnAAAACkaXBjbwAAAHhodmNDAQNwAAAAAAAAAAAAHvAA/P34+AAADwMgAAEAGEABDAH//wNw',
  'AAADAJAAAAMAAAMAHroCQCEAAQArQgEBA3AAAAMAkAAAAwAAAwAeoDCAgWW6kkprm4EBAwIAAAMAAgAAAwACECIAAQAHRAHB',
  'crAiQAAAABRpc3BlAAAAAAAAAGAAAACAAAAAEHBpeGkAAAAAAwgICAAAABZpcG1hAAAAAAAAAAEAAQOBAoMAAACWbWRhdAAA',
  'AIooAa8LYLqeItHrNlizA32VsfQ8L41be0mXdnvnKhNkkyPGJOu2DPRWy//hMdPbTj9fzjF7jxttwgZ9wzTPgBFgS7XMZ8kb',
  'bljOdvUZ72IFAt+mtnQYuKr4kzgbY2CTODKC5uprLIZuw/EJ26Afzcx4gWOdMobliXss9eDq5BkCQhT2WqQVBH1w9Iw=',
].join('');
const createHeicFile = () => Buffer.from(HEIC_BASE64, 'base64');

const createPhoto = (fileName: string) =>
  renderPngSync(composePicture(parseFileName(fileName).name, 900, 1200));

const CONTENT_BY_EXTENSION: Record<string, [type: string, createBytes: (name: string) => Buffer]> = {
  png: ['image/png', createPhoto],
  svg: ['image/svg+xml', createSvgFileWithScript],
  heic: ['image/heic', createHeicFile],
  pdf: ['application/pdf', createPdfFile],
  html: ['text/html', createHtmlFileWithScript],
  // The file name can contain the duration: "voice-3s.wav" lasts 3 seconds. The default is 4 seconds.
  wav: ['audio/wav', (name) => createWavFile(Number(/-(\d+)s\./.exec(name)?.[1] ?? 4))],
};

const createdFiles = new Map<string, Buffer>();

/**
 * Generates the content of a test file. The extension of `name` decides the type. A file is only created when it is
 * needed, and only once, because each reset of the gateway adds the same files to the chats.
 */
export function createFileContent(name: string): { mimeType: string; getBytes: () => Buffer } {
  const [mimeType, createBytes] = CONTENT_BY_EXTENSION[name.split('.').at(-1) ?? ''] ?? [
    'text/plain',
    () => Buffer.from(name),
  ];
  const getBytes = () => {
    const bytes = createdFiles.get(name) ?? createBytes(name);
    createdFiles.set(name, bytes);
    return bytes;
  };
  return { mimeType, getBytes };
}
