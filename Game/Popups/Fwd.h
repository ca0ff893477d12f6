#pragma once

#include "Framework/Widgets/Fwd.h"

// The questions and notices that all features share.
namespace Nimb::Game {

using namespace Engine;
using namespace Base;
using namespace Data;

class CommonPopupOpener;

}
