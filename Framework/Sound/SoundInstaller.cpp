/*
 * Binds the sound preferences and the player into the project's container, and does nothing when
 * the player is already bound.
 */
#include "Framework/Sound/SoundInstaller.h"

#include "Engine/Injection/Container.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Framework/System/Preference.h"

namespace Nimb::Framework {

void SoundInstaller::InstallProjectServices(Container& project) {
    if (project.HasBinding<SoundPlayer>()) return;
    project.BindSingle<SoundPreference>();
    project.BindInterfacesAndSelfSingle<SoundPlayer>();
}

}
