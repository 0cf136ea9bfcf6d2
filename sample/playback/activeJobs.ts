import type { Sample } from '../server/Sample';

/** Something that ffmpeg makes for a player. */
interface Job {
  end(): Promise<void>;
}

const jobsOf = new WeakMap<Sample, Map<string, Job>>();

/** By their play session. */
export function findJobs(sample: Sample): Map<string, Job> {
  const jobs = jobsOf.get(sample) ?? new Map<string, Job>();
  jobsOf.set(sample, jobs);
  return jobs;
}

/** No ffmpeg outlives the server. */
export async function endAllJobs(sample: Sample): Promise<void> {
  await Promise.all([...findJobs(sample).values()].map(job => job.end()));
}
