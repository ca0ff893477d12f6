/*
 * Translates between the client's blueprint enums and those of the protocol, and ranks sources for
 * listing. The mappings are written out value by value, so the two sides can be numbered
 * independently. ToBlueprintReferrer goes towards the server, while Unmarshal and GetSource take
 * in what it sends.
 */
#include "Model/Records/Blueprints/BlueprintTypes.h"

#include <utility>

#include "Base/Types/BuildingKeys.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Blueprints/BlueprintPresetTables.h"
#include "Protocol/Entities/Blueprint.pb.h"

namespace Nimb::Model {

std::optional<Protocol::ProtoBlueprintReferrer> ToBlueprintReferrer(BlueprintType type) {
    switch (type) {
        case BlueprintType::None:
        case BlueprintType::Item: return std::nullopt;
        case BlueprintType::Published: return Protocol::FromSegment;
        case BlueprintType::CustomMagazine: return Protocol::FromCustomMagazine;
        case BlueprintType::NewestMagazine: return Protocol::FromCustomizeDateRecommend;
        case BlueprintType::PopularMagazine: return Protocol::FromBlueprintBuyRecommend;
        case BlueprintType::NewbieMagazine: return Protocol::FromNewbieRecommend;
        case BlueprintType::SeasonMagazine: return Protocol::FromSeasonSpecialBlockPool;
        case BlueprintType::Preset: return Protocol::FromBalanceScript;
        case BlueprintType::SearchResult: return Protocol::FromSearch;
        case BlueprintType::WeeklyMagazine: return Protocol::FromWeeklyBlueprintBuyRecommend;
    }
    // Every enumerator has a case above and there is no default, so a compiler can warn when a new
    // type is added without one. Only a number outside the enum gets this far.
    ThrowOutOfRange("thiz", static_cast<int>(type));
}

// Popular, for example, gives PopularMagazine, while a key missing from the table falls through
// the loop to nothing.
std::optional<BlueprintType> TryInferBlueprintType(BlueprintMagazineCategoryKey key) {
    static const std::pair<BlueprintMagazineCategoryKey, BlueprintType> types[] = {
        {BlueprintMagazineCategoryKey::Popular, BlueprintType::PopularMagazine},
        {BlueprintMagazineCategoryKey::Weekly, BlueprintType::WeeklyMagazine},
        {BlueprintMagazineCategoryKey::New, BlueprintType::NewestMagazine},
        {BlueprintMagazineCategoryKey::Newbie, BlueprintType::NewbieMagazine},
        {BlueprintMagazineCategoryKey::SeasonUserBlueprints, BlueprintType::SeasonMagazine},
    };
    for (const auto& [category, type] : types) {
        if (category == key) return type;
    }
    return std::nullopt;
}

BlueprintState Unmarshal(Protocol::ProtoBlueprintState state) {
    switch (state) {
        case Protocol::OnSale: return BlueprintState::OnSale;
        case Protocol::Hidden: return BlueprintState::Hidden;
        case Protocol::Deleted: return BlueprintState::Deleted;
        // Without this an unknown state would run off the end of a function that must return a
        // value.
        default: ThrowOutOfRange("state", state);
    }
}

// Record constructors call this, so a source that is new on the server stops such records from
// being built until it has a case here.
BlueprintSource GetSource(Protocol::ProtoBlueprintSource source) {
    switch (source) {
        case Protocol::BlueprintSourceNormal: return BlueprintSource::Normal;
        case Protocol::BlueprintSourceVeskAcademy: return BlueprintSource::VeskAcademy;
        case Protocol::BlueprintSourceHjw: return BlueprintSource::Hjw;
        case Protocol::BlueprintSourceHjwPremium: return BlueprintSource::HjwPremium;
        case Protocol::BlueprintSourceNpcChaos: return BlueprintSource::NpcChaos;
        default: ThrowOutOfRange("thiz", source);
    }
}

// The ranks are set by hand and do not follow from the enum: HjwPremium at 1 comes before NpcChaos
// at 2, and Normal at 3 before Hjw at 4. A source without a case throws.
int GetPriority(BlueprintSource source) {
    switch (source) {
        case BlueprintSource::HjwPremium: return 1;
        case BlueprintSource::NpcChaos: return 2;
        case BlueprintSource::Normal: return 3;
        case BlueprintSource::Hjw: return 4;
        case BlueprintSource::VeskAcademy: return 5;
        default: ThrowOutOfRange("thiz", static_cast<int>(source));
    }
}

}
