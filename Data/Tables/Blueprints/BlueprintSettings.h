#pragma once

#include <optional>
#include <vector>

#include "Base/Types/Amounts.h"
#include "Data/Tables/Fwd.h"
#include "Engine/Records/Record.h"

namespace Nimb::Data {

// What the blocks of a blueprint add to its price. The lists go by the blueprint's grade.
struct PriceByUsedBlock {
    std::vector<int> MaxByGrade;
    // More blocks cost no more than these.
    int MaxCount = 0;
    // Bends the curve between no blocks and all of them.
    float Constant = 0;

    // Throws an IndexOutOfRangeException for a grade that is not listed.
    BlockPiece Calculate(int grade, int usedBlockCount) const;
    static void Describe(Record<PriceByUsedBlock>& record);
};

struct BlueprintPriceSettings {
    BlockPiece BasePrice;
    std::vector<BlockPiece> ByGrade;
    PriceByUsedBlock ByUsedBlock;

    // The fixed price that some presets have counts before all else. Throws an IndexOutOfRangeException for a grade
    // that is not listed.
    BlockPiece Calculate(int grade, int usedBlockCount, std::optional<BlockPiece> fixedPrice = {}) const;
    static void Describe(Record<BlueprintPriceSettings>& record);
};

// Recommends blueprints with special blocks. The server does it by these.
struct SpecialBlockFeaturingSettings {
    struct SpecialBlockFeaturingInfo {
        int UsingRate = 0;
        int MinimumSpecialBlockCount = 0;

        static void Describe(Record<SpecialBlockFeaturingInfo>& record);
    };

    SpecialBlockFeaturingInfo Popular, New;

    static void Describe(Record<SpecialBlockFeaturingSettings>& record);
};

struct BlueprintSettings {
    int InventorySize = 0;
    // For each page of a list, and for all pages together.
    int ListRequestDataCount = 15;
    int ListMaxCount = 45;
    // How many blueprints a creator can have published, and how far below it the warning begins.
    int BlueprintMaxRegistrableCount = 0;
    int BlueprintMaxWarningCount = 0;
    BlueprintPriceSettings BlueprintPrice;
    // The server sorts blueprints by these.
    int PopularBlueprintDecideMinBuyCount = 0;
    int NewBlueprintDecideLimitDay = 0;
    int NewBlueprintMinBlockCount = 0;
    SpecialBlockFeaturingSettings SpecialBlockFeaturing;

    bool IsMax(int currentCount) const { return currentCount >= BlueprintMaxRegistrableCount; }
    bool IsShouldShowRedDot(int currentCount) const { return IsMax(currentCount + BlueprintMaxWarningCount); }
    static void Describe(Record<BlueprintSettings>& record);
};

}
