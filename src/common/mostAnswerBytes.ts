/** More than any answer has that the app holds as a whole. One without end would fill the memory. */
export const mostAnswerBytes = 64 * 1024 ** 2;
