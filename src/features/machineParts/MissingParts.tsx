import { MissingPart } from './MissingPart';
import { useMachinePart } from './useMachinePart';

/** Tells what this machine lacks. Nothing where all is there. */
export function MissingParts() {
  const parts = [useMachinePart('database'), useMachinePart('mediaEngine')];
  return parts.map((part, index) => part && <MissingPart key={index} part={part} />);
}
