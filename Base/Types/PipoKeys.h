/*
 * Gives each kind of id around Pipos a distinct C++ type, so that overloads and templates can tell
 * a costume item's number from a preset's. Each struct passes itself to IntLike or StringLike as
 * template argument and takes over that base's constructors, adding no fields. Constants of a
 * key's own type are only declared inside the struct, where the type is still incomplete, and
 * defined right after it.
 */
#pragma once

#include "Base/Types/StrongType.h"

// Pipos are the people of the game: perk Pipos are collected, the player's own one is the Mypo.
namespace Nimb::Base {

struct PerkKey : IntLike<PerkKey> {
    using IntLike::IntLike;
    static const PerkKey Cosmo;
};
// Inline, so that all sources including this header share one object instead of defining it twice.
inline constexpr PerkKey PerkKey::Cosmo{16002};

struct PerkCategoryKey : StringLike<PerkCategoryKey> {
    using StringLike::StringLike;
    // Matches every perk.
    static const PerkCategoryKey All;
};
// Nothing in this struct makes the key equal to other categories, so code that filters by category
// has to compare with it explicitly. Being const and not constexpr, it can't be used in constant
// expressions, unlike the integer constants here.
inline const PerkCategoryKey PerkCategoryKey::All{"All"};

struct PipoFashionKey : IntLike<PipoFashionKey> {
    using IntLike::IntLike;
    constexpr int InternalValue() const { return GetValue(); }
};

struct PipoPresetKey : IntLike<PipoPresetKey> {
    using IntLike::IntLike;
    // Asks for any appearance instead of a preset.
    static const PipoPresetKey RandomKey;
};
// An ordinary key with the value -1, so a lookup by number has to test for it first.
inline constexpr PipoPresetKey PipoPresetKey::RandomKey{-1};

struct NPCDataKey : StringLike<NPCDataKey> {
    using StringLike::StringLike;
    static const NPCDataKey PipoControlModeUserNPC;
};
inline const NPCDataKey NPCDataKey::PipoControlModeUserNPC{"PipoControlModeUserNPC"};

// clang-format off
struct CostumeCategoryKey : StringLike<CostumeCategoryKey> { using StringLike::StringLike; };
struct CostumeItemKey : IntLike<CostumeItemKey> { using IntLike::IntLike; };
struct MypoAnimationKey : IntLike<MypoAnimationKey> { using IntLike::IntLike; };
struct MypoPresetKey : IntLike<MypoPresetKey> { using IntLike::IntLike; };
struct NpcKey : StringLike<NpcKey> { using StringLike::StringLike; };
struct PerkPipoTalentKey : IntLike<PerkPipoTalentKey> { using IntLike::IntLike; };
struct PipoCollectionKey : StringLike<PipoCollectionKey> { using StringLike::StringLike; };
struct PipoGachaGateKey : StringLike<PipoGachaGateKey> { using StringLike::StringLike; };
struct PipoGachaGroupKey : StringLike<PipoGachaGroupKey> { using StringLike::StringLike; };
struct PipoGachaPriceKey : StringLike<PipoGachaPriceKey> { using StringLike::StringLike; };
struct PipoGachaTutorialKey : StringLike<PipoGachaTutorialKey> { using StringLike::StringLike; };
struct PipoGachaWeightKey : StringLike<PipoGachaWeightKey> { using StringLike::StringLike; };
struct VariousRandomPipoAppearancePartsPoolKey : IntLike<VariousRandomPipoAppearancePartsPoolKey> { using IntLike::IntLike; };
struct VariousRandomPipoAppearancePoolKey : IntLike<VariousRandomPipoAppearancePoolKey> { using IntLike::IntLike; };
struct VillagerTalkKey : IntLike<VillagerTalkKey> { using IntLike::IntLike; };
// clang-format on

namespace VariousRandomPipoAppearancePoolKeys {

// The struct is complete here, so these are declared and defined in one step.
inline constexpr VariousRandomPipoAppearancePoolKey Random{1};
inline constexpr VariousRandomPipoAppearancePoolKey FanClub{2};

}

}
