#pragma once

#include "Engine/Core/DateTime.h"

namespace Nimb::Base {

// What the device's clock said when the program began, and the time that has passed since. It goes on while the device
// sleeps, and nobody can turn it back or forth as he can the clock itself.
DateTime DeviceTime();

}
