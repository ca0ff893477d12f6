#pragma once

#include <algorithm>

#include "Base/Types/BlockKeys.h"

namespace Nimb::Game {

// One kind of special blocks that an attraction of somebody else is to have.
struct SomeoneVillageAttractionAltBlockInfo {
    Base::BlockKey BlockKey;
    // Those that stand there, and those that others have given and that wait for the owner.
    int FilledAmount = 0, GiftAmount = 0;
    int TotalSpecialAndAltBlockAmount = 0;

    bool FillComplete() const { return FilledAmount >= TotalSpecialAndAltBlockAmount; }
    int MaxGiftSendAvailableAmount() const {
        return std::max(0, TotalSpecialAndAltBlockAmount - FilledAmount - GiftAmount);
    }
    bool ReceiveComplete() const { return MaxGiftSendAvailableAmount() < 1; }
};

}
