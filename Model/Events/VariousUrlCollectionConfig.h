#pragma once

#include "Data/Files/Fwd.h"
#include "Data/Tables/LocalizedImageUrls.h"
#include "Model/Events/Fwd.h"

namespace Nimb::Model {

// Pages outside the game, in the player's language.
struct VariousUrlCollectionConfig {
    LocalizedImageUrls Membership, GachaProbability, Coupon, Community, PlayMapCreateGuide;

    // All links are empty when the file cannot be read.
    static VariousUrlCollectionConfig Load(const PathTranslator& files);
    static void Describe(Record<VariousUrlCollectionConfig>& record);
};

}
