import type { ServerResponse } from 'node:http';

/** Ends the connection after half of the answer. */
export function breakOff(response: ServerResponse): void {
  const { write } = response;
  const writeHalf = (chunk: string | Uint8Array): boolean => {
    const bytes = Buffer.from(chunk as string);
    if (!response.headersSent && !response.hasHeader('content-length')) {
      response.setHeader('content-length', bytes.length);
    }
    write.call(response, bytes.subarray(0, bytes.length / 2), 'utf8', () => response.destroy());
    return true;
  };
  response.write = writeHalf;
  response.end = ((chunk?: string | Uint8Array) => {
    if (chunk?.length) writeHalf(chunk);
    else response.destroy();
    return response;
  }) as ServerResponse['end'];
}
