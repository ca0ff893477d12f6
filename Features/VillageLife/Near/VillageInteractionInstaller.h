#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

// Stands on the activity of each mode in which the player walks, behind the installer of the mode.
class VillageInteractionInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<VillageInteractionInstaller>& record);

private:
    Handle<VillageInteractionConfig> _villageInteractionConfig;
    Handle<InteractionObjectBubbleCatalog> _interactionObjectBubbleCatalog;
};

}
