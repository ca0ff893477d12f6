/*
 * Numbers the cells of a square along a Hilbert curve by splitting it into four quadrants again
 * and again, with GetDimension giving the order that GetIndex needs.
 */
#include "Features/BuildMode/Steps/HilbertCurveHelper.h"

#include <algorithm>
#include <bit>

namespace Nimb::Game::HilbertCurveHelper {

namespace {

int IndexWithin(int dimension, int x, int y) {
    if (dimension == 0) return 0;
    const int half = 1 << (dimension - 1), quarter = half * half;
    if (x < half && y < half) return IndexWithin(dimension - 1, y, x);
    if (x < half) return quarter + IndexWithin(dimension - 1, x, y - half);
    if (y >= half) return 2 * quarter + IndexWithin(dimension - 1, x - half, y - half);
    // The last quadrant is walked backwards: with dimension 2, the cell (3, 0) gives 15 - 0 and
    // (2, 0) gives 15 - 1.
    return 4 * quarter - 1 - IndexWithin(dimension - 1, y, 2 * half - 1 - x);
}

}

int GetDimension(int width, int length) {
    return std::bit_width(static_cast<unsigned>(std::max({width, length, 1}) - 1));
}

int GetIndex(int dimension, int x, int y) {
    const int last = (1 << dimension) - 1;
    return IndexWithin(dimension, std::clamp(x, 0, last), std::clamp(y, 0, last));
}

}
