/*
 * Declares an interface for entering an NPC village by file name and for going home, with an
 * implementation built on WorldMoveService and the mode starter.
 */
#pragma once

#include <string>

#include "Base/Records/PipoAppearance.h"
#include "Engine/Injection/TypeKey.h"
#include "Engine/Tasks/Task.h"
#include "Features/VillageLife/Fwd.h"

namespace Nimb::Game {

class NPCVillagePipoControlModeStarter;

// The way into the villages of non-player characters and home again.
struct INPCVillageTransitionService {
    virtual ~INPCVillageTransitionService() = default;
    // Both arguments come by value, so the coroutine keeps its own copies while it waits.
    virtual Task<> EnterAsync(std::string npcVillageFileName, PipoAppearance pipoAppearance) = 0;
    virtual Task<> ExitAsync() = 0;
};

class NPCVillageTransitionService : public Object, public INPCVillageTransitionService {
public:
    using Interfaces = Types<INPCVillageTransitionService>;

    NPCVillageTransitionService(WorldMoveService& moves, NPCVillagePipoControlModeStarter& npcVillageStarter)
        : _moves(moves), _npcVillageStarter(npcVillageStarter) {}

    Task<> EnterAsync(std::string npcVillageFileName, PipoAppearance pipoAppearance) override;
    Task<> ExitAsync() override;

private:
    // Borrowed like the starter below, so both must outlive the service.
    WorldMoveService& _moves;
    NPCVillagePipoControlModeStarter& _npcVillageStarter;
};

}
