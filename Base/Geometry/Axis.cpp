/*
 * Doubles metres and cuts towards zero: 1.3 gives 2 half metres, -1.3 gives -2.
 */
#include "Base/Geometry/Axis.h"

#include "Base/Numbers/Rounding.h"

namespace Nimb::Base {

UHalfMeter UHalfMeter::FromUnitByFloor(float meters) { return UHalfMeter(Truncate(meters * 2)); }

}
