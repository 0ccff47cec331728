import type { Point } from "#engine";

/** Where a point of the simulation is seen: all layers of the field begin at its upper left corner, and y grows upward. */
export const onField = ({ x, y }: Point): Point => ({ x, y: -y });

/** The angle of something drawn pointing up that is to point from one place on the field to another. */
export const aim = (from: Point, to: Point) => (Math.atan2(to.y - from.y, to.x - from.x) * 180) / Math.PI - 90;
