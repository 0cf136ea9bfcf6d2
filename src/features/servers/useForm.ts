import { type FormEvent, useEffect, useRef, useState } from 'react';

/** What is wrong, and the field that it is said beside. */
export interface FormTrouble {
  field: string;
  /** A function, so that a change of language reaches it. */
  text(): string;
}

type Send = (values: FormData, signal: AbortSignal) => Promise<FormTrouble | undefined>;

/** Sends a form once at a time. Leaving the page ends it, and a field that needs a correction gets the focus. */
export function useForm(send: Send) {
  const [trouble, setTrouble] = useState<FormTrouble>();
  const [isBusy, setIsBusy] = useState(false);
  const leaving = useRef<AbortController>(undefined);
  useEffect(() => () => leaving.current?.abort(), []);

  const onSubmit = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (isBusy) return;
    const form = event.currentTarget;
    leaving.current = new AbortController();
    const { signal } = leaving.current;
    setTrouble(undefined);
    setIsBusy(true);
    const nextTrouble = await send(new FormData(form), signal);
    setIsBusy(false);
    if (signal.aborted || !nextTrouble) return;
    setTrouble(nextTrouble);
    const field = form.elements.namedItem(nextTrouble.field);
    if (field instanceof HTMLInputElement) field.focus();
  };
  return {
    isBusy,
    errorAt: (field: string) => (trouble?.field === field ? trouble.text() : undefined),
    /** For the form itself, which leaves it to the app to say what is wrong. */
    form: { noValidate: true, onSubmit, onInput: () => setTrouble(undefined) },
  };
}
