/** Enough for everything below 16 kHz; the files have the usual rates. */
export const SAMPLE_RATE = 32_000;

/**
 * Gives silence of the wanted length, each time in the same place. While other programs are started, memory that is
 * written for the first time costs more than the music in it.
 */
export function reuseMemory(): (seconds: number) => Float32Array {
  let memory = new Float32Array();
  return seconds => {
    const length = Math.ceil(seconds * SAMPLE_RATE);
    if (memory.length < length) memory = new Float32Array(length);
    return memory.subarray(0, length).fill(0);
  };
}
