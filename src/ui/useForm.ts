import { type FormEvent, useEffect, useRef, useState } from 'react';

/** What is wrong, and the field that it is said beside. */
export interface FormTrouble {
  field: string;
  /** A function, so that a change of language reaches it. */
  text(): string;
}

type Send = (values: FormData, signal: AbortSignal) => Promise<FormTrouble | undefined>;

/** Sends a form once at a time. Leaving the page or writing on ends it, and a field that needs a correction gets the focus. */
export function useForm(send: Send) {
  const [trouble, setTrouble] = useState<FormTrouble>();
  const [isBusy, setIsBusy] = useState(false);
  const sending = useRef<AbortController>(undefined);
  useEffect(() => () => sending.current?.abort(), []);

  const onSubmit = async (event: FormEvent<HTMLFormElement>) => {
    event.preventDefault();
    if (isBusy) return;
    const form = event.currentTarget;
    const attempt = new AbortController();
    const { signal } = attempt;
    sending.current = attempt;
    setTrouble(undefined);
    setIsBusy(true);
    const nextTrouble = await send(new FormData(form), signal);
    if (sending.current === attempt) setIsBusy(false);
    if (signal.aborted || !nextTrouble) return;
    setTrouble(nextTrouble);
    const field = form.elements.namedItem(nextTrouble.field);
    if (!(field instanceof HTMLInputElement)) return;
    field.focus();
    if (field.type === 'password') field.select(); // nobody can see what to mend in it
  };
  /** What was sent is wanted no more once it is corrected. */
  const onInput = () => {
    sending.current?.abort();
    setIsBusy(false);
    setTrouble(undefined);
  };
  return {
    isBusy,
    errorAt: (field: string) => (trouble?.field === field ? trouble.text() : undefined),
    /** For the form itself, which leaves it to the app to say what is wrong. */
    form: { noValidate: true, onSubmit, onInput },
  };
}
