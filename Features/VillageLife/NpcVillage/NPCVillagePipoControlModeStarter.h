/*
 * Declares a game mode plug-in that builds one village from NPCVillageData, and a starter that
 * loads such data and begins the mode. A caller gets the data from Load and passes it to one of
 * the two StartAsync forms. The first takes the data and the looks, the second takes an
 * NPCVillageEntry and a callback that receives the mode's container.
 */
#pragma once

#include <functional>
#include <string>

#include "Base/Geometry/Cell.h"
#include "Base/Records/PipoAppearance.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageLife/Fwd.h"
#include "Game/Roaming/Plugins/WorldPlugins.h"
#include "Model/Records/Village/NPCVillageData.h"

namespace Nimb::Data {
class NPCVillageLoader;
}

namespace Nimb::Game {

class GameModePlugIn_NPCVillagePipoControl : public GameModePlugin_SingleVillage {
public:
    // npcVillageData is dereferenced here to reach its record, so it must not be null.
    GameModePlugIn_NPCVillagePipoControl(const Site& site, const std::shared_ptr<Model::NPCVillageData>& npcVillageData)
        : GameModePlugin_SingleVillage(site, {npcVillageData, &npcVillageData->VillageRecord}),
          _npcVillageData(npcVillageData) {}

private:
    void Build(IVillageFactory& villages, const FCell2& cell) const override;

    // The pointer is const, so the plug-in stays with one village for its whole life; the data
    // behind it can still be changed.
    const std::shared_ptr<Model::NPCVillageData> _npcVillageData;
};

// How the player comes into a village that belongs to nobody.
struct NPCVillageEntry {
    GameModeKey Mode;
    std::shared_ptr<Model::NPCVillageData> Village;
    PipoAppearance Looks;
    std::shared_ptr<IGameModeExitHandler> ExitHandler;
};

// Lets the player walk through a village that belongs to nobody.
class NPCVillagePipoControlModeStarter : public Object {
public:
    NPCVillagePipoControlModeStarter(Container& container, GameModeManager& gameModeManager,
                                     const NPCVillageLoader& npcVillageLoader, const ICoordTranslator& coordTranslator,
                                     const PipoControlModeInputFactory& inputFactory,
                                     const Model::RecordCollection& records)
        : _container(container),
          _gameModeManager(gameModeManager),
          _npcVillageLoader(npcVillageLoader),
          _coordTranslator(coordTranslator),
          _inputFactory(inputFactory),
          _records(records) {}

    // Takes data that is already loaded, so a caller can learn that a village is unreadable before
    // he sets a move going.
    Task<> StartAsync(std::shared_ptr<Model::NPCVillageData> data, PipoAppearance pipoAppearance);
    // For those who have built the village themselves. Gives the activity.
    Task<SceneObject*> StartAsync(NPCVillageEntry entry, std::function<void(Container& mode)> bind);
    // Throws when the village cannot be read.
    std::shared_ptr<Model::NPCVillageData> Load(const std::string& fileName) const;

private:
    // The starter borrows these references, so what they refer to must outlive it.
    Container& _container;
    GameModeManager& _gameModeManager;
    const NPCVillageLoader& _npcVillageLoader;
    const ICoordTranslator& _coordTranslator;
    const PipoControlModeInputFactory& _inputFactory;
    const Model::RecordCollection& _records;
};

}
