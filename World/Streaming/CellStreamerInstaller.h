#pragma once

#include "Engine/Objects/Templates.h"
#include "World/Streaming/Fwd.h"

namespace Nimb::Game {

// Stands on the template of the streamer and gives it its services.
class CellStreamerInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override;
    static void Describe(ComponentRecord<CellStreamerInstaller>& record);

private:
    bool _installAreaChangeDetector = true;
    bool _installLodByCameraDistance = true;
};

// Lets the catalog of assets know "CellStreamer" and "ExploreStreamer".
void AddStreamerTemplates(AssetCatalog& catalog);

}
