import { type ComponentType, use } from 'react';

const loaders: (() => Promise<unknown>)[] = [];

/**
 * A screen or sheet whose code is no part of the start. It comes with `loadLaterScreens`, or at the latest when it
 * opens.
 */
export function later<Props extends object>(load: () => Promise<ComponentType<Props>>): ComponentType<Props> {
  let Loaded: ComponentType<Props> | undefined;
  let loading: Promise<ComponentType<Props>> | undefined;
  const loadOnce = () => {
    loading ??= load().then(View => {
      Loaded = View;
      return View;
    });
    return loading;
  };
  loaders.push(loadOnce);
  return props => {
    const View = Loaded ?? use(loadOnce());
    return <View {...props} />;
  };
}

/** So that nobody waits for a screen, once the first page stands. */
export async function loadLaterScreens(): Promise<void> {
  await Promise.all(loaders.map(load => load()));
}
