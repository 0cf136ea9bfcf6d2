import { nameTrouble } from '../nameTrouble';
import type { Surroundings } from '../Surroundings';

/** Whether the server won't send it so. One that is away has refused nothing. */
export async function isStreamRefused(asking: Promise<unknown>, log: Surroundings['log']): Promise<boolean> {
  try {
    await asking;
    return false;
  } catch (error) {
    const isRefused = nameTrouble(error) === 'unplayable';
    if (isRefused) log('The server does not send it as the user wishes', error);
    return isRefused;
  }
}
