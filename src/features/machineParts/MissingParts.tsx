import { MissingPart } from './MissingPart';
import { useMachinePart } from './useMachinePart';

/** Tells what has to be installed to play. Of a database that can't be used the host tells by itself. */
export function MissingParts() {
  const part = useMachinePart('mediaEngine');
  return part && <MissingPart part={part} />;
}
