#pragma once

#include <ranges>
#include <unordered_set>

#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Model {

// The attractions of the player who is visited that still lack special blocks, which one may give. There are none until
// the first Set.
class SendSpecialBlockGiftAvailableRecord {
public:
    // How many gifts are left for today.
    int DailyRemainSendingGiftAvailableCount = 0;

    template <std::ranges::input_range Guids>
    void Set(const Guids& attractions, int dailyRemainCount) {
        _attractions = {std::ranges::begin(attractions), std::ranges::end(attractions)};
        DailyRemainSendingGiftAvailableCount = dailyRemainCount;
    }
    bool Contains(SegmentGuid guid) const { return _attractions.contains(guid); }

private:
    std::unordered_set<SegmentGuid> _attractions;
};

// One line of what a purchase of green essence has brought.
struct PurchaseGreenEssenceResultItem {
    int Index = 0;
    GreenEssence GotGreenEssence;
    int BoostRate = 0;
};

}
