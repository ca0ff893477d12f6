/*
 * Rounds engine vectors to whole metres, moving their y to the last place, and finds the middle of
 * a cube.
 */
#include "Base/Geometry/Space.h"

#include "Base/Numbers/Rounding.h"

namespace Nimb::Base {

UMeter3 UMeter3::Round(Vector3 v) { return {RoundHalfToEven(v.x), RoundHalfToEven(v.z), RoundHalfToEven(v.y)}; }
UMeter3 UMeter3::Floor(Vector3 v) { return {FloorToInt(v.x), FloorToInt(v.z), FloorToInt(v.y)}; }

// Halved as floats, so an odd size such as 3 gives 1.5.
Vector3 UMeterCube::CenterInUnit() const { return ToFloat(Min.ToUnit()) + ToFloat(Size.ToUnit()) * 0.5f; }

}
