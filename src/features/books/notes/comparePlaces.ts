import type { BookAnnotation } from '../../../platform/BookAnnotations';

/** Sorts marks by where they begin in the book. */
export function comparePlaces(one: BookAnnotation, other: BookAnnotation): number {
  const [steps, otherSteps] = [one, other].map(listSteps) as [number[], number[]];
  const at = steps.findIndex((step, index) => step !== otherSteps[index]);
  return at < 0 ? one.id - other.id : steps[at]! - (otherSteps[at] ?? -1);
}

/** In "epubcfi(/6!/4/2[a9],/1:4,/1:7)" the words begin at 4, 2, 1, 4 of chapter 3. Names of elements say nothing. */
function listSteps({ pageNumber, datasourceReference }: BookAnnotation): number[] {
  const inChapter = datasourceReference.split('!')[1] ?? '';
  const [common = '', start = ''] = inChapter.replace(/\[(?:\^.|[^\]^])*\]/g, '').split(',');
  return [pageNumber, ...((common + start).match(/\d+/g)?.map(Number) ?? [])];
}
