export type TSpot = { x: number; y: number };
export type TCanvas = { width: number; height: number };

export const SPOTLIGHT_RADIUS = 22;
const SHIFT = 10;

/** The spotlight's centre: the icons that it points out are about twice as wide as the shift. */
export const getCentre = ({ x, y }: TSpot) => ({ x: x + SHIFT, y: y + SHIFT });

/** An SVG path over the whole canvas with a round hole at the target. */
export function getMaskPath({ width, height }: TCanvas, target: TSpot) {
  const centre = getCentre(target);
  const left = centre.x - SPOTLIGHT_RADIUS;
  const right = centre.x + SPOTLIGHT_RADIUS;
  const halfCircleTo = (x: number) =>
    `A${SPOTLIGHT_RADIUS},${SPOTLIGHT_RADIUS},0,1,1,${x},${centre.y}`;
  return [
    `M0,0H${width}V${height}H0V0Z`,
    `M${target.x},${target.y}Z`,
    `M${left},${centre.y}${halfCircleTo(right)}${halfCircleTo(left)}Z`,
  ].join('');
}
