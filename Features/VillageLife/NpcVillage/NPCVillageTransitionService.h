#pragma once

#include <string>

#include "Base/Records/PipoAppearance.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

class NPCVillagePipoControlModeStarter;
struct IVillageRoamingStartService;

// The way into the villages of non-player characters and home again.
struct INPCVillageTransitionService {
    virtual ~INPCVillageTransitionService() = default;
    virtual Task<> EnterAsync(std::string npcVillageFileName, PipoAppearance pipoAppearance) = 0;
    virtual Task<> ExitAsync() = 0;
};

class NPCVillageTransitionService : public Object, public INPCVillageTransitionService {
public:
    using Interfaces = Types<INPCVillageTransitionService>;

    NPCVillageTransitionService(WorldManager& worldManager, GameModeManager& gameModeManager,
                                IVillageRoamingStartService& villageStarter,
                                NPCVillagePipoControlModeStarter& npcVillageStarter,
                                GlobalStreamerState& globalStreamerState,
                                VillageTransitionSystemActiveFlag& transitionFlag)
        : _worldManager(worldManager),
          _gameModeManager(gameModeManager),
          _villageStarter(villageStarter),
          _npcVillageStarter(npcVillageStarter),
          _globalStreamerState(globalStreamerState),
          _transitionFlag(transitionFlag) {}

    Task<> EnterAsync(std::string npcVillageFileName, PipoAppearance pipoAppearance) override;
    Task<> ExitAsync() override;

private:
    // Nothing streams in and nothing leads elsewhere until it goes.
    Subscription BeginTransition();

    WorldManager& _worldManager;
    GameModeManager& _gameModeManager;
    IVillageRoamingStartService& _villageStarter;
    NPCVillagePipoControlModeStarter& _npcVillageStarter;
    GlobalStreamerState& _globalStreamerState;
    VillageTransitionSystemActiveFlag& _transitionFlag;
};

}
