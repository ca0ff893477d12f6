#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Interface/Fwd.h"

namespace Nimb::Engine::Controls {

// Hears of each button that code makes, so that layers above can add what all buttons have.
Event<Button&>& OnButtonMade();

}
