/*
 * Defines the keys for blocks, their categories, colours and groups, each as a type of its own
 * over a number or a text. Some also know where their value lives in packed storage or in the
 * palette, so that callers need not repeat the arithmetic. The named constants are declared inside
 * their types and defined right below, once the type is complete.
 */
#pragma once

#include <cstdint>
#include <utility>

#include "Base/Types/StrongType.h"

namespace Nimb::Base {

// Block 2050, for example, is flag 2 of shard 2.
struct BlockKey : IntLike<BlockKey> {
    using IntLike::IntLike;
    static const BlockKey Error;
    static const BlockKey Zero;

    // Unlocked blocks are flags in shards of 1024.
    constexpr std::pair<int, int> ToShardKeyAndFlagIndex() const { return {GetValue() / 1024, GetValue() % 1024}; }
};
// An ordinary number as far as the type can tell, so code that looks blocks up has to compare with
// it first.
inline constexpr BlockKey BlockKey::Error{999'999'999};
inline constexpr BlockKey BlockKey::Zero{0};

struct BlockCategoryKey : StringLike<BlockCategoryKey> {
    using StringLike::StringLike;
    static const BlockCategoryKey All;
    static const BlockCategoryKey Special;
    static const BlockCategoryKey Mannequin;
    static const BlockCategoryKey MembershipAll;
};
inline const BlockCategoryKey BlockCategoryKey::All{"ALL"};
inline const BlockCategoryKey BlockCategoryKey::Special{"Special"};
inline const BlockCategoryKey BlockCategoryKey::Mannequin{"Mannequin"};
inline const BlockCategoryKey BlockCategoryKey::MembershipAll{"M_All"};
// Two keys mean every category, one of them for memberships. Comparing with All alone would miss
// the other.
inline bool IsAll(BlockCategoryKey key) {
    return key == BlockCategoryKey::All || key == BlockCategoryKey::MembershipAll;
}
inline bool IsSpecial(BlockCategoryKey key) { return key == BlockCategoryKey::Special; }

// A colour of the palette texture, whose row 254 holds the 256 colours of blocks.
struct BlockColorKey : IntLike<BlockColorKey> {
    using IntLike::IntLike;
    static constexpr int PaletteSize = 256;

    // Skips 254 full rows of 256: colour 3 is 65024 + 3 = 65027.
    constexpr int GetPaletteIndex() const { return GetValue() + 254 * PaletteSize; }
    // The same column in row 1, so colour 3 is 259.
    constexpr int GetTofuColorIndex() const { return GetValue() + PaletteSize; }
    // The centre of the colour's texel.
    Vector2 GetUv() const;
};

struct BlockGroupKey : IntLike<BlockGroupKey> {
    using IntLike::IntLike;
    // Zero stands for no group, and a default of 0 must not be looked up.
    constexpr bool IsInvalid() const { return GetValue() == 0; }
};

// The members that a player has are bits in words of 64.
struct BlockGroupMemberIndex : IntLike<BlockGroupMemberIndex> {
    using IntLike::IntLike;
    // Member 130 lies in word 2 at bit 2, and its mask is 4.
    constexpr int FieldIndex() const { return GetValue() / 64; }
    constexpr int FlagIndex() const { return GetValue() % 64; }
    // Shifting a 64-bit number by 64 or more is undefined, so the index is first cut to 0 to 63.
    // The one must be 64 bits wide as well, or the masks from bit 32 up would be lost.
    constexpr std::uint64_t ToMask() const { return std::uint64_t{1} << (GetValue() & 63); }
    // Members 0 to 63 share the first word.
    constexpr bool IsField0() const { return GetValue() < 64; }
};

// A block of the structure being edited.
struct EditedBlockId : IntLike<EditedBlockId> {
    using IntLike::IntLike;
    // Differs from Root: a block without a known id is not the same as one that rests on the
    // ground.
    static const EditedBlockId Undefined;
    // The ground, on which the lowest blocks rest.
    static const EditedBlockId Root;
};
inline constexpr EditedBlockId EditedBlockId::Undefined{-1};
inline constexpr EditedBlockId EditedBlockId::Root{-2};

// clang-format off
struct BlockGroupMemberSetKey : IntLike<BlockGroupMemberSetKey> { using IntLike::IntLike; };
struct BlockMembershipColorKey : IntLike<BlockMembershipColorKey> { using IntLike::IntLike; };
struct BlockPackageKey : IntLike<BlockPackageKey> { using IntLike::IntLike; };
struct SpecialBlockGachaPoolKey : StringLike<SpecialBlockGachaPoolKey> { using StringLike::StringLike; };
struct SpecialBlockGachaRecommendKey : StringLike<SpecialBlockGachaRecommendKey> { using StringLike::StringLike; };
struct SpecialBlockMachineArtAssetKey : StringLike<SpecialBlockMachineArtAssetKey> { using StringLike::StringLike; };
struct SpecialBlockMachineKey : StringLike<SpecialBlockMachineKey> { using StringLike::StringLike; };
struct TemplateBlockId : StringLike<TemplateBlockId> { using StringLike::StringLike; };
// clang-format on

}
