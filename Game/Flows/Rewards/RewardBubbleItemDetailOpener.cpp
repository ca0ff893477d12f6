/*
 * Picks a detail popup by the type of an item key, and reports whether the type is one that it
 * handles.
 */
#include "Game/Flows/Rewards/RewardBubbleItemDetailOpener.h"

#include "Base/Types/Constants.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

bool RewardBubbleItemDetailOpener::TryOpenDetail(const ItemKey& itemKey) {
    if (const auto badge = itemKey.TryCast<BadgeKey>()) {
        // True is returned even if just the alert appears. The cast to void gives both arms of the
        // conditional one type.
        _badgeDetailPopupOpener ? void(_badgeDetailPopupOpener->OpenAsync({*badge}, 0))
                                : _alert.Pop_NotYetImplemented();
    } else if (const auto pipo = itemKey.TryCast<PerkKey>()) {
        _pipoFullImageTalentInfoPopupOpener.OpenAsync(*pipo, Const::PerkPipoMaxLevel);
    } else if (const auto block = itemKey.TryCast<BlockKey>()) {
        _blockDetailPopupOpener ? void(_blockDetailPopupOpener->OpenForSaleProductAsync({*block}, 0))
                                : _alert.Pop_NotYetImplemented();
    } else {
        return false;
    }
    return true;
}

}
