#pragma once

namespace Nimb::Base {

// To whole numbers. What no number can hold becomes the nearest one, and no number at all becomes 0.
int RoundHalfToEven(double value);
int FloorToInt(double value);
int CeilingToInt(double value);
int Truncate(double value);

}
