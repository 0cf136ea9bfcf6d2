import { mkdtemp, readFile, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';
import { runProgram } from '../../sample/library/runProgram';

const FOLDER = 'src/features/settings/playbackTest/clips';
const SECONDS = 5;
/** The app's icon, which glides around: whether it moves is seen at once. */
const SCENE = `gradients=s=640x360:r=24:d=${SECONDS}:c0=0x00201c:c1=0x006b5c:speed=0.00001:seed=7`;
const PATH = 'overlay=x=(W-w)/2+200*sin(2*PI*t/5):y=(H-h)/2+60*sin(4*PI*t/5):eval=frame,format=yuv420p';
/** A few plucked notes. */
const NOTE = '262*pow(2,mod(7*mod(floor(2*t),5),12)/12)';
const MELODY = `aevalsrc=0.4*sin(2*PI*t*${NOTE})*exp(-5*mod(t\\,0.5)):s=48000:d=${SECONDS}`.replace(/(?<!\\),/g, '\\,');

const H264 = '-c:v libx264 -preset veryslow -crf 30';
const H265 = '-c:v libx265 -preset slow -crf 32 -tag:v hvc1 -x265-params log-level=error';
const AV1 = '-c:v libaom-av1 -crf 45 -b:v 0 -cpu-used 5 -row-mt 1';
const AAC = '-c:a aac -b:a 48k';
const VORBIS = '-c:a libvorbis -q:a 0';
const OPUS = '-c:a libopus -b:a 32k';
const SMALL_RATE = '-ar 11025'; // nothing packs their sound

const FILMS = {
  'h264.mov': `${H264} ${AAC}`,
  'mpeg4.avi': '-c:v mpeg4 -q:v 6 -c:a libmp3lame -b:a 48k',
  'h265.mp4': `${H265} ${AAC}`,
  'h264.mp4': `${H264} ${AAC}`,
  'wmv2.wmv': '-c:v wmv2 -q:v 6 -c:a wmav2 -b:a 48k',
  'h264.mkv': `${H264} ${AAC}`,
  'vp9.webm': `-c:v libvpx-vp9 -crf 42 -b:v 0 ${OPUS}`,
  'vp8.webm': `-c:v libvpx -crf 30 -b:v 300k ${VORBIS}`,
  'av1.mp4': `${AV1} ${AAC}`,
  'av1.webm': `${AV1} ${OPUS}`,
  'theora.ogg': `-c:v libtheora -q:v 4 ${VORBIS}`,
};
const SOUNDS = {
  'sound.mp3': '-c:a libmp3lame -b:a 48k',
  'sound.wav': SMALL_RATE,
  'sound.ogg': VORBIS,
  'sound.flac': SMALL_RATE,
  'sound.aif': SMALL_RATE,
  'sound.ac3': '-c:a ac3 -b:a 64k',
  'sound.m4a': AAC,
  'sound.aac': AAC,
  'sound.m4r': `${AAC} -f ipod`,
  'sound.opus': OPUS,
  'sound.wma': '-c:a wmav2 -b:a 48k',
  'sound.alac': `-c:a alac ${SMALL_RATE} -f ipod`,
};

const workshop = await mkdtemp(join(tmpdir(), 'clips-'));
try {
  const icon = join(workshop, 'icon.png');
  await sharp(await readFile('src/app/icon.svg'))
    .resize(110)
    .png()
    .toFile(icon);
  const master = join(workshop, 'master.mkv');
  const inputs = ['-f', 'lavfi', '-i', SCENE, '-f', 'lavfi', '-i', MELODY, '-i', icon];
  const scene = ['-filter_complex', `[0][2]${PATH}[film]`, '-map', '[film]', '-map', '1', '-c:v', 'ffv1'];
  await runProgram('ffmpeg', ['-v', 'error', ...inputs, ...scene, master]);
  const encode = ([name, how]: [string, string]) =>
    runProgram('ffmpeg', ['-v', 'error', '-y', '-i', master, ...how.split(' '), join(FOLDER, name)]);
  await Promise.all(Object.entries(FILMS).map(encode));
  await Promise.all(Object.entries(SOUNDS).map(([name, how]) => encode([name, `-vn ${how}`])));
} finally {
  await rm(workshop, { recursive: true });
}
