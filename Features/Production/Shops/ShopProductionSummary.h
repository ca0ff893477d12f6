#pragma once

#include <array>
#include <memory>
#include <optional>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/Constants.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/UtcFromTo.h"
#include "Features/Production/Fwd.h"

namespace Nimb::Game {

enum class ShopProductionState {
    EmptyPipo,
    // The last Pipo has left, and not all that it has made is collected.
    EmptyPipoAndPossibleSettlement,
    Progress,
    PossibleSettlement,
    MaxProduce,
};

struct PlacedPipoInShop {
    std::shared_ptr<Model::PerkPipoRecord> PerkPipoRecord;
    std::optional<Base::PerkPipoTalentKey> PipoTalentKey;
    // While the item in production was begun before the Pipo came, so that its talent adds nothing to it.
    std::optional<UtcFromTo> DisabledTalentFromTo;
    // That item, told by the number of those finished before it.
    std::optional<int> DisabledTalentProduceItemCount;
};

// A shop at one moment. Without a team that works, nobody is reported in its slots, and no item is in production.
struct ShopProductionSummary {
    Base::SegmentGuid SegmentGuid;
    Base::BuildingKey BuildingKey;
    UtcTime SummarizedTime;
    // By their slots.
    std::array<std::optional<PlacedPipoInShop>, Const::MaxPipoCountInShop> PlacedPipos;
    int ProducedItemCount = 0, MaxProduceItemCount = 0;
    // Of the item in production.
    UtcFromTo CurrentProduceTimeFromTo;
    // With the bonus.
    BlockPiece ReceivableBlockPiece;
    // As if the store had been filled from empty without a pause.
    UtcFromTo TotalProduceTimeFromTo;
    // Without the bonus.
    BlockPiece BlockPiecePer24Hours;
    // In percent, for the item in production.
    int BonusBlockPieceRatio = 0;
    BlockPiece MaxCoinStorage;

    int PlacedPipoCount() const;
    UtcTime CurrentProduceEndTime() const { return CurrentProduceTimeFromTo.To(); }
    UtcTime TotalProduceEndTime() const { return TotalProduceTimeFromTo.To(); }
    Milliseconds TotalProduceDuration() const { return TotalProduceTimeFromTo.Duration; }
    BlockPiece TotalBlockPiecePer24Hours() const;
    ShopProductionState State() const;
};

}
