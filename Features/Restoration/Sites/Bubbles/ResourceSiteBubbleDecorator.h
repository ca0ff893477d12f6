#pragma once

#include "Engine/Objects/Component.h"
#include "Features/Restoration/Fwd.h"
#include "World/Streaming/Scaffolds/VillageScaffoldDecorator.h"

namespace Nimb::Framework {
class PinGroupRegistry;
}

namespace Nimb::Game {

// Stands on the root of the bubble over the land, which is seen only in the player's village.
class ResourceSiteBubbleDecorator : public Component, public IMyVillageDecorator {
public:
    void Decorate() override;
    void Undecorate() override;
    static void Describe(ComponentRecord<ResourceSiteBubbleDecorator>& record);

private:
    Framework::PinGroupRegistry* _pinGroups = nullptr;
    SiteSelection* _selection = nullptr;
};

}
