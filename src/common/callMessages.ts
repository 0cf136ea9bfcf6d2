/**
 * How calls between page and host travel. JSON knows no errors, and would make null of an argument that the caller has
 * left out.
 */
export const callMessages = {
  serialize(message: CallMessage): string {
    const { a: args, e: error } = message;
    while (args && args.length > 0 && args.at(-1) === undefined) args.pop();
    return JSON.stringify(error ? { ...message, e: describeError(error) } : message);
  },
  deserialize(text: string): CallMessage {
    const message = JSON.parse(text);
    return message.e ? { ...message, e: makeError(message.e) } : message;
  },
};

type CallMessage = { a?: unknown[]; e?: unknown };

type ErrorDescription = { message: string; cause?: ErrorDescription; [detail: string]: unknown };

/** With the plain details that an error carries, such as its kind. Others could hold a socket, or themselves. */
function describeError(error: unknown): ErrorDescription {
  if (!(error instanceof Error)) return { message: String(error) };
  const details = Object.entries(error).filter(([, value]) => ['string', 'number', 'boolean'].includes(typeof value));
  return {
    ...Object.fromEntries(details),
    name: error.name,
    message: error.message,
    stack: error.stack,
    cause: error.cause === undefined ? undefined : describeError(error.cause),
  };
}

function makeError({ message, cause, ...details }: ErrorDescription): Error {
  return Object.assign(new Error(message, cause && { cause: makeError(cause) }), details);
}
