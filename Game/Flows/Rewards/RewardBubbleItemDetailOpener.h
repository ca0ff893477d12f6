#pragma once

#include "Base/Records/ItemKey.h"
#include "Engine/Injection/Argument.h"
#include "Game/Flows/Pipos/PipoFullImageInfoPopupOpeners.h"
#include "Game/Openers/Details.h"

namespace Nimb::Game {

// Tells more of a reward, where there is more to tell.
class RewardBubbleItemDetailOpener : public Object {
public:
    RewardBubbleItemDetailOpener(PipoFullImageTalentInfoPopupOpener& pipoPopupOpener,
                                 Optional<IBlockDetailPopupOpener> blockDetailPopupOpener,
                                 Optional<IBadgeDetailPopupOpener> badgeDetailPopupOpener, Framework::Alert& alert)
        : _pipoFullImageTalentInfoPopupOpener(pipoPopupOpener),
          _blockDetailPopupOpener(blockDetailPopupOpener),
          _badgeDetailPopupOpener(badgeDetailPopupOpener),
          _alert(alert) {}

    // False for an item without a popup of its own.
    bool TryOpenDetail(const ItemKey& itemKey);

private:
    PipoFullImageTalentInfoPopupOpener& _pipoFullImageTalentInfoPopupOpener;
    const Optional<IBlockDetailPopupOpener> _blockDetailPopupOpener;
    const Optional<IBadgeDetailPopupOpener> _badgeDetailPopupOpener;
    Framework::Alert& _alert;
};

}
