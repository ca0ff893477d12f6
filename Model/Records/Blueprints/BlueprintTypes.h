#pragma once

#include <optional>

#include "Model/Records/Fwd.h"

namespace Nimb::Data {

enum class BlueprintSource;

}

// The server numbers these differently. What it sends and this client does not know throws an
// ArgumentOutOfRangeException.
namespace Nimb::Model {

// Where the player came upon a blueprint.
enum class BlueprintType {
    None,
    Published,
    CustomMagazine,
    NewestMagazine,
    PopularMagazine,
    NewbieMagazine,
    SeasonMagazine,
    Preset,
    Item,
    SearchResult,
    WeeklyMagazine,
};

// Nothing for what cannot be bought there.
std::optional<Protocol::ProtoBlueprintReferrer> ToBlueprintReferrer(BlueprintType type);
// Nothing for a category that presets or the server fill.
std::optional<BlueprintType> TryInferBlueprintType(BlueprintMagazineCategoryKey key);

enum class BlueprintState { OnSale, Hidden, Deleted };

BlueprintState Unmarshal(Protocol::ProtoBlueprintState state);

BlueprintSource GetSource(Protocol::ProtoBlueprintSource source);
// In which order blueprints are listed, the lowest first.
int GetPriority(BlueprintSource source);

}
