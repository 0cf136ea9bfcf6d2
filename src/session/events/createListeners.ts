interface Listeners<Value> {
  /** Gives the way to stop. */
  add(listener: (value: Value) => void): () => void;
  tell(value: Value): void;
}

/** Whoever wants to hear of something. One that fails holds up no other. */
export function createListeners<Value>(): Listeners<Value> {
  const entries = new Set<{ listener: (value: Value) => void }>();
  return {
    add(listener) {
      const entry = { listener };
      entries.add(entry);
      return () => void entries.delete(entry);
    },
    tell(value) {
      for (const { listener } of [...entries]) {
        try {
          listener(value);
        } catch (error) {
          reportError(error);
        }
      }
    },
  };
}
