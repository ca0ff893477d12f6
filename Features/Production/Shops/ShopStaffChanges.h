#pragma once

#include "Engine/Core/Event.h"
#include "Features/Production/Fwd.h"
#include "Features/Production/Shops/ShopProductionSummarizeService.h"

// What the parts of a shop's panel tell each other.
namespace Nimb::Game {

// What a change of the staff has done to the team.
struct PlaceOrRemovePipoResult {
    Level PrevTeamMasteryLevel;
    MasteryPoint PrevTeamMasteryPoint;
    Level CurrentTeamMasteryLevel;
    MasteryPoint CurrentTeamMasteryPoint;
    // What talents add to the current points.
    MasteryPoint BonusTeamMasteryPoint;
    int SlotIndex = 0;

    PlaceOrRemovePipoResult(const TeamMasteryInfo& before, const TeamMasteryInfo& after, int slotIndex)
        : PrevTeamMasteryLevel(before.Level),
          PrevTeamMasteryPoint(before.TotalPoint),
          CurrentTeamMasteryLevel(after.Level),
          CurrentTeamMasteryPoint(after.TotalPoint),
          BonusTeamMasteryPoint(after.BonusPoint),
          SlotIndex(slotIndex) {}

    bool ExistBonusTeamMasterPoint() const { return BonusTeamMasteryPoint > MasteryPoint::Zero; }
    MasteryPoint DeltaMasteryPoint() const { return CurrentTeamMasteryPoint - PrevTeamMasteryPoint; }
    bool ChangedLevel() const { return PrevTeamMasteryLevel != CurrentTeamMasteryLevel; }
};

// The records know of the change already.
struct PlacedPipoInShopSignal {
    PlaceOrRemovePipoResult Result;
};
struct RemovedPipoFromShopSignal {
    PlaceOrRemovePipoResult Result;
};
struct ReplacedPipoInShopSignal {
    PlaceOrRemovePipoResult Result;
};
// The inventory shows the staff above its cells for as long as it is open.
struct RequestAttachPipoStaffListToInventorySignal {};
struct RequestRestorePipoStaffListSignal {};

class ShopDetailEventBus : public Object {
public:
    Event<> OnClickCloseButtonFromPipoDetail;
    // After each change of the staff.
    Event<> OnPipoListChanged;
};

}
