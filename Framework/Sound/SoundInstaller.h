#pragma once

#include "Framework/Sound/Fwd.h"

namespace Nimb::Framework::SoundInstaller {

// The player of sounds, which lasts as long as the process. Needs the preferences.
void InstallProjectServices(Container& project);

}
