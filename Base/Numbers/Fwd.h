#pragma once

#include "Engine/Core/Fwd.h"

namespace Nimb::Base {

using namespace Engine;

}
