#pragma once

#include "Base/Types/PlayEventType.h"
#include "Data/Texts/TextKeys.h"
#include "Features/Restoration/Fwd.h"

namespace Nimb::Game {

// Why the player cannot be led to where a mission is done.
ClientTextKey FindMissionAlert(PlayEventType mission, const Framework::IFeatureLock& featureLock);

}
