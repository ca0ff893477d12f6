#pragma once

#include <compare>
#include <span>
#include <string>
#include <utility>

#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/PlayerTypes.h"
#include "Base/Types/VillageKeys.h"

// Keys of several parts, and small records that many screens share.
namespace Nimb::Base {

// A perk Pipo of one player.
struct PerkPipoGuid {
    Base::Mid Mid;
    Base::PerkKey PerkKey;

    auto operator<=>(const PerkPipoGuid&) const = default;
    // ["7", abc], by which dialogues know the Pipo.
    std::string ToString() const;
    static void Describe(Record<PerkPipoGuid>& record);
};

enum class RepresentativeImageSlotType { Representative, Slot1, Slot2 };

struct RepresentativeImageKey {
    Base::Mid Mid;
    RepresentativeImageSlotType SlotType = RepresentativeImageSlotType::Representative;

    bool operator==(const RepresentativeImageKey&) const = default;
    std::string ToString() const;
};

// What was collected in a site group.
struct ResourcePropCollectKey {
    SiteGroupIndex Index;
    ResourcePropGroupKey GroupKey;

    bool operator==(const ResourcePropCollectKey&) const = default;
    std::string ToString() const { return Index.ToString() + ":" + GroupKey.ToString(); }
};

// The looks of a building's surroundings. Only good within one run, because names are hashed.
class SegmentSkinKey {
public:
    static const SegmentSkinKey Default;

    SegmentSkinKey() = default;
    explicit SegmentSkinKey(int value);
    explicit SegmentSkinKey(std::string_view name);

    int GetValue() const { return _value; }
    std::string ToString() const { return _debugName.String(); }
    friend bool operator==(const SegmentSkinKey& a, const SegmentSkinKey& b) { return a._value == b._value; }
    friend auto operator<=>(const SegmentSkinKey& a, const SegmentSkinKey& b) { return a._value <=> b._value; }

private:
    int _value = 0;
    InternedText _debugName;
};

struct StringPair {
    std::string Item1;
    std::string Item2;

    bool operator==(const StringPair&) const = default;
};

struct SocialLogSummary {
    int VisitHomeCount = 0;
    int FollowCount = 0;
    int FollowerCount = 0;
    int VillageLikeCount = 0;
};

// Over all buildings of a player.
struct TotalSegmentInteractionCount {
    int LikeCount = 0;
    int BlueprintBuyCount = 0;
};

// A link with its label in one language.
struct URLAccessEntry {
    NimbLanguage Nation = NimbLanguage::En;
    std::string Text;
    std::string Address;

    URLAccessEntry() = default;
    URLAccessEntry(NimbLanguage nation, std::string text, std::string address)
        : Nation(nation), Text(std::move(text)), Address(std::move(address)) {}
    // "KO", "EN" or "JA", the label and the address; other languages read the English one. Throws an
    // IndexOutOfRangeException for fewer texts.
    explicit URLAccessEntry(std::span<const std::string> row);
    std::string ToString() const;
};

}

template <>
struct std::hash<Nimb::Base::PerkPipoGuid> {
    std::size_t operator()(const Nimb::Base::PerkPipoGuid& key) const noexcept;
};
template <>
struct std::hash<Nimb::Base::RepresentativeImageKey> {
    std::size_t operator()(const Nimb::Base::RepresentativeImageKey& key) const noexcept;
};
template <>
struct std::hash<Nimb::Base::ResourcePropCollectKey> {
    std::size_t operator()(const Nimb::Base::ResourcePropCollectKey& key) const noexcept;
};
template <>
struct std::hash<Nimb::Base::SegmentSkinKey> {
    std::size_t operator()(const Nimb::Base::SegmentSkinKey& key) const noexcept {
        return static_cast<std::size_t>(key.GetValue());
    }
};
