import { formatBytes } from '../../ui/formatBytes';

/** Such as "9.6 GB": nobody makes room by the megabyte. */
export const formatSize = (bytes: number): string => formatBytes(bytes, { maximumFractionDigits: 1 });
