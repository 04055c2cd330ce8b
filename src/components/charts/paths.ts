export type TLinePoint = { x: number; y: number | null | undefined };

type TScale = (value: number) => number;

/** A line through the points, broken where there is no value. */
export function toLine(points: readonly TLinePoint[], xOf: TScale, yOf: TScale) {
  let isDrawing = false;
  return points
    .map(({ x, y }) => {
      const command = isDrawing ? 'L' : 'M';
      isDrawing = y != null;
      return y == null ? '' : `${command}${xOf(x)},${yOf(y)}`;
    })
    .join('');
}
