/*
 * Defines the epochs and curves that the header declares extern, so that one object of each serves
 * the whole program.
 */
#include "Base/Types/Constants.h"

#include "Engine/Core/Curve.h"
#include "Engine/Core/DateTime.h"

namespace Nimb::Base::Const {

const DateTime UnixEpoch = DateTime::FromMilliseconds(0, DateTimeKind::Utc);
const DateTime LocalEpoch = DateTime::FromMilliseconds(0, DateTimeKind::Local);
const Curve AnimationCurve01 = Curve::EaseInOut(0, 0, 1, 1);
const Curve AnimationCurve11 = Curve::Linear(0, 1, 1, 1);

}
