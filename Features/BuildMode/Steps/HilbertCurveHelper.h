#pragma once

// A way through all cells of a square, on which neighbours on the way are neighbours in the square.
namespace Nimb::Game::HilbertCurveHelper {

// The order of the smallest square that holds the grid. Its sides have 2 to the power of that.
int GetDimension(int width, int length);
// Cells outside count as the nearest one inside.
int GetIndex(int dimension, int x, int y);

}
