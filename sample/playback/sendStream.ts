import { spawn } from 'node:child_process';
import { pipeline } from 'node:stream/promises';
import type { OpenCall } from '../server/Call';
import { Refusal } from '../server/Refusal';
import { findJobs } from './activeJobs';
import { listMuxerArguments, nameMime } from './containers';
import { findSource } from './findSource';
import { listEncodingArguments } from './listEncodingArguments';
import { planEncoding } from './planEncoding';
import { ignoreLeaving, sendFile } from './sendFile';

/** The file as it is ("static"), or made into what the device asks for while it is sent. */
export async function sendStream(call: OpenCall): Promise<void> {
  const { sample, path, query, response } = call;
  const source = findSource(call, undefined, query.text('mediaSourceId'));
  if (query.flag('static')) return sendFile(call, source.Path);

  const container = path.container!;
  const muxer = listMuxerArguments(container);
  if (!muxer) throw Refusal.error(400);
  const startSeconds = (query.number('startTimeTicks') ?? 0) / 10_000_000;
  const made = listEncodingArguments(planEncoding(source, query));
  const process = spawn(
    'ffmpeg',
    [...['-v', 'error', '-nostdin', '-ss', `${startSeconds}`, '-i', source.Path], ...made, ...muxer, 'pipe:1'],
    { stdio: ['ignore', 'pipe', 'inherit'] },
  );
  const closed = new Promise<void>(resolve => process.on('close', () => resolve()));
  process.on('error', console.error);

  const jobs = findJobs(sample);
  const id = query.text('playSessionId') ?? `stream ${process.pid}`;
  const job = {
    end() {
      process.kill('SIGKILL');
      return closed;
    },
  };
  jobs.set(id, job);
  response.writeHead(200, { 'content-type': nameMime(container), 'accept-ranges': 'none' });
  try {
    await pipeline(process.stdout, response).catch(ignoreLeaving);
  } finally {
    await job.end();
    if (jobs.get(id) === job) jobs.delete(id);
  }
}
