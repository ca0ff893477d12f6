/*
 * Loads a village of non-player characters and starts a game mode in which the player walks
 * through it. Load turns a village file into data, and the first StartAsync adds the exit handler
 * and the plug-in that builds the village. The second does the common work: it fetches the
 * textures, creates the environment, binds all that the mode's components ask for, and starts it.
 * Callers with an entry of their own can use it directly and pass their own bindings.
 */
#include "Features/VillageLife/NpcVillage/NPCVillagePipoControlModeStarter.h"

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Structures/VillageFiles.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"
#include "Features/PipoControl/Mode/PipoControlModeInputModel.h"
#include "Features/PipoControl/Mode/PipoControlOption.h"
#include "Features/PipoControl/Start/PipoControlModeInputFactory.h"
#include "Features/VillageLife/NpcVillage/NPCVillageObjects.h"
#include "Features/VillageLife/NpcVillage/NPCVillageTransitionService.h"
#include "Game/Modes/GameModeExits.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Rules/Villages/NPCVillageDataConvertService.h"
#include "Model/Records/RecordCollection.h"
#include "World/Catalogs/PipoStreetCatalogs.h"
#include "World/Streaming/VillageFactory.h"

namespace Nimb::Game {

namespace {

class NPCVillageExitHandler : public IGameModeExitHandler {
public:
    // Keeps only a reference, so the container has to outlive the mode that holds this handler.
    explicit NPCVillageExitHandler(Container& container) : _container(container) {}
    void HandleExitRequest(const GameModeKey&) override {
        // Looked up when the player leaves, not when the mode is set up. The exit runs on its own,
        // as nobody awaits it here.
        _container.Resolve<INPCVillageTransitionService>().ExitAsync();
    }

private:
    Container& _container;
};

// Null when people wear their usual colours. The player has left his village by then, so that nothing may fail any
// more.
Task<StreetPipoTextureCatalog*> LoadPipoTexturesAsync(std::string key) {
    if (key.empty()) co_return nullptr;
    try {
        co_return co_await AssetCatalog::Instance().LoadAsync<StreetPipoTextureCatalog>(key);
    } catch (...) {
        // A failed load is only logged, and the caller gets the same null as for an empty key.
        Log::Exception(std::current_exception());
    }
    co_return nullptr;
}

}

void GameModePlugIn_NPCVillagePipoControl::Build(IVillageFactory& villages, const FCell2& cell) const {
    villages.Create(cell, *_npcVillageData, IVillageFactory::Vehicles::Driving, IVillageFactory::SegmentData::Shown);
}

std::shared_ptr<Model::NPCVillageData> NPCVillagePipoControlModeStarter::Load(const std::string& fileName) const {
    const auto converter = _container.Instantiate<NPCVillageDataConvertService>();
    auto village = std::make_shared<Model::NPCVillageData>(converter->Unmarshal(_npcVillageLoader.Load(fileName)));
    // Wherever it was drawn.
    village->VillageRecord.Simple.CellAddress = {};
    return village;
}

Task<> NPCVillagePipoControlModeStarter::StartAsync(std::shared_ptr<Model::NPCVillageData> data,
                                                    PipoAppearance pipoAppearance) {
    // The bindings below capture data by reference. That holds because this coroutine awaits the
    // whole start, which keeps its parameters alive.
    co_await StartAsync({GameModeKeys::NPCVillage, data, std::move(pipoAppearance),
                         std::make_shared<NPCVillageExitHandler>(_container)},
                        [&](Container& mode) {
                            mode.BindInterfacesSingle<GameModePlugIn_NPCVillagePipoControl>().WithArguments(data);
                        });
}

Task<SceneObject*> NPCVillagePipoControlModeStarter::StartAsync(NPCVillageEntry entry,
                                                                std::function<void(Container& mode)> bind) {
    const std::shared_ptr<Model::NPCVillageData> data = entry.Village;
    // Points at the record inside the data but shares ownership of the whole, so whoever keeps
    // only the village keeps all of the data alive.
    const std::shared_ptr<Model::VillageRecord> village(data, &data->VillageRecord);
    const FCell2 cell = _coordTranslator.ToFloating(village->CellCoord());
    // Awaited before the environment is created, so there is no half-bound environment while the
    // textures load.
    const Handle<StreetPipoTextureCatalog> textures =
        co_await LoadPipoTexturesAsync(data->PipoTextureCatalogKey.value_or(""));
    const auto environment = _gameModeManager.CreateEnvironment(entry.Mode, entry.ExitHandler);
    Container& services = environment->DiContainer();
    // The caller's bindings go in first, ahead of the common ones and well before the mode starts.
    bind(services);
    services.BindInterfacesSingle<GameModePlugin_PipoControl>().WithArguments(village);
    // The start position is measured from the corner of the cell. With a corner at (100, 0, 200)
    // and a position of (3, 0, 4), the player starts at (103, 0, 204).
    services.BindValue(PipoControlModeInputFactory::CreateInputs(
        village, _records.ToUserInfoRecord(), cell.Min().ToUnit3F() + data->StartPosition.Position,
        Quaternion::Euler(data->StartPosition.EulerAngle), std::move(entry.Looks)));
    services.BindValue(_inputFactory.CreateOption());
    services.BindSingle(village);
    services.BindValue(data->VillageColliderModelSet);
    services.BindValue(data->VillageInteractionObjectModelSet);
    services.BindValue(data->DecoTemplateModelSet);
    services.BindValue(data->WaypointModelSet);
    // One provider for the whole mode, so that those who look up a waypoint see what the waypoint
    // creator has registered.
    services.BindSingle<NPCVillageWaypointProvider>();
    // A missing key and an empty one are treated alike: nothing is bound under this id.
    if (data->SkyBoxKey && !data->SkyBoxKey->empty()) {
        services.BindValue(*data->SkyBoxKey).WithId("NPCVillageSkyBoxKey");
    }
    // Bound only when a catalog was loaded; otherwise people keep their usual colours.
    if (textures) services.BindSingle(*textures);
    // Has to stay last, because the components of the mode take their dependencies from the
    // bindings above.
    co_return co_await _gameModeManager.StartAsync(environment);
}

}
