/*
 * Defines the keys and ids around buildings and blueprints: texts for what the data tables name,
 * numbers for small codes and guids for single things. Each is a type of its own, so a blueprint's
 * guid cannot be passed as that of an item. The well-known keys are inline, which lets many source
 * files include them and share one object.
 */
#pragma once

#include <string_view>

#include "Base/Types/StrongType.h"

namespace Nimb::Base {

struct BuildingKey : StringLike<BuildingKey> {
    using StringLike::StringLike;
    // Pairs this building with a level. The body is in the source file because BuildingLevelKey is
    // not complete here.
    BuildingLevelKey WithLevel(Level level) const;
};

// Tells templates apart within one run.
struct BuildingTemplateHash : IntLike<BuildingTemplateHash> {
    using IntLike::IntLike;
    // The result is an int, so it cannot be turned back into the text, and a match alone does not
    // prove that two texts are equal.
    static BuildingTemplateHash Hash(std::string_view text);
};

struct BlueprintMagazineCategoryKey : StringLike<BlueprintMagazineCategoryKey> {
    using StringLike::StringLike;
    // Declared here and defined below the struct, as an object of the type cannot be made before
    // the type is complete.
    static const BlueprintMagazineCategoryKey Weekly;
    static const BlueprintMagazineCategoryKey New;
    static const BlueprintMagazineCategoryKey Popular;
    static const BlueprintMagazineCategoryKey Newbie;
    static const BlueprintMagazineCategoryKey SeasonUserBlueprints;
};
// The texts are the keys themselves, so changing one makes it a different category rather than
// renaming it.
inline const BlueprintMagazineCategoryKey BlueprintMagazineCategoryKey::Weekly{"Weekly"};
inline const BlueprintMagazineCategoryKey BlueprintMagazineCategoryKey::New{"New"};
inline const BlueprintMagazineCategoryKey BlueprintMagazineCategoryKey::Popular{"Popular"};
inline const BlueprintMagazineCategoryKey BlueprintMagazineCategoryKey::Newbie{"Newbie"};
inline const BlueprintMagazineCategoryKey BlueprintMagazineCategoryKey::SeasonUserBlueprints{"SeasonUserBlueprints"};

struct BlueprintOverrideDataKey : IntLike<BlueprintOverrideDataKey> {
    using IntLike::IntLike;
    static const BlueprintOverrideDataKey Zero;
};
// Can be constexpr because it wraps a plain number; the text keys above are only const.
inline constexpr BlueprintOverrideDataKey BlueprintOverrideDataKey::Zero{0};

// clang-format off
struct BlueprintGuid : GuidLike<BlueprintGuid> { using GuidLike::GuidLike; };
// Kept apart from BlueprintGuid, so that an item and its blueprint are not mixed up.
struct BlueprintItemGuid : GuidLike<BlueprintItemGuid> { using GuidLike::GuidLike; };
struct BlueprintPresetKey : StringLike<BlueprintPresetKey> { using StringLike::StringLike; };
struct BlueprintPresetThemeKey : StringLike<BlueprintPresetThemeKey> { using StringLike::StringLike; };
struct BuildingTier : IntLike<BuildingTier> { using IntLike::IntLike; };
// A building that stands in a village.
struct SegmentGuid : GuidLike<SegmentGuid> { using GuidLike::GuidLike; };
struct ShopProductionEntryGuid : GuidLike<ShopProductionEntryGuid> { using GuidLike::GuidLike; };
struct TemplatePointerKey : IntLike<TemplatePointerKey> { using IntLike::IntLike; };
struct VillageBuffKey : IntLike<VillageBuffKey> { using IntLike::IntLike; };
// clang-format on

namespace BuildingKeys {

inline const BuildingKey Home{"Home"};
// The text of a key can differ from its name here: this one and those below start with a small
// letter that the names drop, while Home has none. Look buildings up by these constants rather
// than by texts spelled after the names.
inline const BuildingKey RocketCosmo{"pRocketCosmo"};
inline const BuildingKey SpacePort{"pSpacePort"};
inline const BuildingKey TownSquare{"pTownSquare"};
inline const BuildingKey CoinFountain{"pCoinFountain"};
inline const BuildingKey Attraction2x2{"aAttraction2x2"};
inline const BuildingKey HotdogStand{"sHotdogStand"};

}

}
