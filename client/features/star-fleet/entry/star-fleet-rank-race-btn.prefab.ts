/*
 * Builds the league's entrance with the figure for the hall.
 */
import { entrance } from './entrance';

export default entrance('hall');
