#pragma once

#include "Engine/Objects/Component.h"
#include "Game/Openers/WorldEnterFlows.h"
#include "Game/Roaming/Fwd.h"

namespace Nimb::Network {

struct ICellSimpleRepo;

}

namespace Nimb::Game {

class CellTapHandlerChain;

// Leads from above the island to the village that the player taps, and home with the back key.
class UIVillageExploreActivity : public Component {
public:
    void OnStart() override;
    void OnDestroy() override;
    static void Describe(ComponentRecord<UIVillageExploreActivity>& record);

private:
    bool Visit(const FCell2& cell);
    CMeter2 CenterOf(const GCell2& cell) const;

    IRoamingWorldEnterFlow* _roaming = nullptr;
    CellTapHandlerChain* _cellTaps = nullptr;
    Network::ICellSimpleRepo* _cells = nullptr;
    const ICoordTranslator* _coords = nullptr;
    const IIslandAddressProvider* _island = nullptr;
    const IIslandMap* _islandMap = nullptr;
    BackKeyHandler* _backKeyHandler = nullptr;
};

}
