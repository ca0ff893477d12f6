#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/Component.h"
#include "Features/MapEditor/Editing/Fwd.h"

namespace Nimb::Game {

class CellGroundFactory;
struct IVillageFactory;

// Shows another village where that of the player stands, for as long as this is there.
class ReplaceVillageBehaviour : public Component {
public:
    // It has to be in the same cell.
    void Replace(const VillageRecord& village);

    void OnDestroy() override;
    static void Describe(ComponentRecord<ReplaceVillageBehaviour>& record);

private:
    void Show(const VillageRecord& village) const;

    IVillageFactory* _villages = nullptr;
    CellGroundFactory* _ground = nullptr;
    Named<World, "WorldRoaming"> _entities;
    const ICoordTranslator* _coords = nullptr;
    const VillageRecord* _ownVillage = nullptr;
    bool _isReplaced = false;
};

}
