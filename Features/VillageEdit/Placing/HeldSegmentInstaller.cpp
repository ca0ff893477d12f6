/*
 * Fills a container with what an edit with a building in the hand needs: settings from the asset
 * catalog, the event bus, the history, the store of tile edits, the checkers and the system that
 * renders buildings. The road bindings come from RoadEditModeInstaller and land in the same
 * container.
 */
#include "Features/VillageEdit/Placing/HeldSegmentInstaller.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Injection/Container.h"
#include "Features/VillageEdit/Editing/Effects/CustomWorldTransparencyService.h"
#include "Features/VillageEdit/Editing/Held/SegmentHandle.h"
#include "Features/VillageEdit/Editing/Held/VillageEditModeConfig.h"
#include "Features/VillageEdit/Editing/SegmentRenderSystem.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Features/VillageEdit/Editing/VillageInsideChecker.h"
#include "Features/VillageEdit/History/EditHistory.h"
#include "Features/VillageEdit/Placing/SegmentPutDownStep.h"
#include "Features/VillageEdit/Saving/ResultStores.h"
#include "Features/VillageEdit/Saving/RoadModifiedChecker.h"
#include "Features/VillageEdit/Tiles/OverlappedRoadTileDeleteDaemon.h"
#include "Features/VillageEdit/Tiles/RoadEditModeInstaller.h"
#include "Framework/Assets/WorldAssetCatalogs.h"

namespace Nimb::Game {

namespace {

// Falls back on a default object when the catalog has none at that address. There is one for each
// type, not for each address: both WorldEffectSettings below would then be the same object. It is
// static so that the reference outlives the call.
template <class Settings>
Settings& FindSettings(const char* address) {
    static Settings usual;
    auto* found = AssetCatalog::Instance().Find<Settings>(address);
    return found ? *found : usual;
}

}

void HeldSegmentInstaller::InstallBindings(Container& container) {
    container.BindSingle(FindSettings<VillageEditModeConfig>("VillageEditModeConfig"));
    // std::ref passes on the settings themselves, where a plain argument could be copied.
    container.BindSingle<CustomWorldTransparencyService>().WithArguments(
        std::ref(FindSettings<Framework::WorldEffectSettings>("VillageEditWorldEffectSettings")));
    container.BindSingle<PaintedWorldTransparencyService>().WithArguments(
        std::ref(FindSettings<Framework::WorldEffectSettings>("VillagePaintWorldEffectSettings")));
    container.BindSingle<VillageEditModeEventBus>();
    container.BindSingle<EditHistory>();
    container.BindSingle<SegmentHandleFactory>();
    container.BindSingle<VillageInsideChecker>();
    container.BindSingle<TileEditResultStore>();
    container.BindInterfacesSingle<RoadModifiedChecker>();
    container.BindInterfacesSingle<SegmentRenderSystem>();
    RoadEditModeInstaller::InstallBindings(container);
    // The only one marked Eager here, as it is to exist without being asked for.
    container.BindSingle<OverlappedRoadTileDeleteDaemon>().Eager();
    container.BindSingle<SegmentPutDownStep>();
}

}
