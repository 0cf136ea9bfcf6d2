/** Answered by a server that is starting, or by a proxy in front of one that is away. */
export const isStatusOfAbsence = (status: number | undefined): boolean =>
  status === 502 || status === 503 || status === 504;
