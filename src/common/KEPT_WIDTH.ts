/** A picture of this width stands for all others while its server is away. */
export const KEPT_WIDTH = 600;
