/*
 * Reads and changes the looks of a Pipo by part or slot. Two tables of member pointers turn an
 * enum value into a member, and MemberAt checks the range before a table is used. PipoAppearance
 * holds fashion keys throughout, while PipoCostumeAppearance holds fashion keys for the body and
 * item keys for what is worn. Equip asks SlotsOf which slots an item affects, fills the first and
 * empties the others.
 */
#include "Base/Records/PipoAppearance.h"

#include <algorithm>
#include <array>

#include "Base/Types/Value.h"
#include "Engine/Records/Json.h"

namespace Nimb::Base {

namespace {

// In the order of the parts.
constexpr std::array FashionKeys{&PipoAppearance::HairFashionKey,      &PipoAppearance::EyeFashionKey,
                                 &PipoAppearance::EyebrowFashionKey,   &PipoAppearance::MouthFashionKey,
                                 &PipoAppearance::TopFashionKey,       &PipoAppearance::BottomFashionKey,
                                 &PipoAppearance::CoatFashionKey,      &PipoAppearance::AccFaceFashionKey,
                                 &PipoAppearance::AccBreastFashionKey, &PipoAppearance::AccWaistFashionKey};

// In the order of the slots.
constexpr std::array ItemKeys{&PipoCostumeAppearance::HairItemKey,      &PipoCostumeAppearance::TopItemKey,
                              &PipoCostumeAppearance::BottomItemKey,    &PipoCostumeAppearance::AccFaceItemKey,
                              &PipoCostumeAppearance::AccBreastItemKey, &PipoCostumeAppearance::AccWaistItemKey,
                              &PipoCostumeAppearance::CoatItemKey};

// The enum value is the index, so the tables must follow the order of their enums. The cast to an
// unsigned type turns a negative value into a huge one, so a single comparison catches both ends.
template <class Members, class Index>
auto MemberAt(const Members& members, Index index, std::string_view argument) {
    const auto number = static_cast<std::size_t>(index);
    if (number >= members.size()) ThrowOutOfRange(argument, static_cast<int>(index));
    return members[number];
}

// What an item takes the place of, its own part first.
std::vector<OptionalCostumeItemKey PipoCostumeAppearance::*> SlotsOf(PipoFashionPartType part) {
    using P = PipoCostumeAppearance;
    switch (part) {
        case PipoFashionPartType::Hair: return {&P::HairItemKey};
        // A top also clears the coat, since a coat covers top and bottom. The bottom stays on.
        case PipoFashionPartType::Top: return {&P::TopItemKey, &P::CoatItemKey};
        case PipoFashionPartType::Bottom: return {&P::BottomItemKey, &P::CoatItemKey};
        // The coat's own slot has to stand first, because Equip puts the item into the first slot
        // of the list.
        case PipoFashionPartType::Coat: return {&P::CoatItemKey, &P::TopItemKey, &P::BottomItemKey};
        case PipoFashionPartType::AccFace: return {&P::AccFaceItemKey};
        case PipoFashionPartType::AccBreast: return {&P::AccBreastItemKey};
        case PipoFashionPartType::AccWaist: return {&P::AccWaistItemKey};
        // Reached for parts without an item slot, such as the eyes, as well as for numbers outside
        // the enum.
        default: ThrowOutOfRange("part", static_cast<int>(part));
    }
}

}

PipoAppearance PipoAppearance::Deserialize(std::string_view json) { return Json::Read<PipoAppearance>(json); }

const OptionalPipoFashionKey& PipoAppearance::operator[](PipoFashionPartType part) const {
    return this->*MemberAt(FashionKeys, part, "part");
}

// An empty key clears the part. A value that is no part throws before anything changes.
void PipoAppearance::Set(PipoFashionPartType part, OptionalPipoFashionKey key) {
    this->*MemberAt(FashionKeys, part, "part") = key;
}

std::vector<PipoFashionKey> PipoAppearance::GetEquipFashionKeys() const {
    // The two colours are not optional, so the result has at least these two keys, in this order.
    std::vector<PipoFashionKey> keys{SkinColorFashionKey, HairColorFashionKey};
    // This order is the one in Describe, not that of FashionKeys: here the eyebrows come before
    // the eyes.
    for (const auto& key :
         {HairFashionKey, EyebrowFashionKey, EyeFashionKey, MouthFashionKey, TopFashionKey, BottomFashionKey,
          AccFaceFashionKey, AccBreastFashionKey, AccWaistFashionKey, CoatFashionKey}) {
        if (key.HasValue()) keys.push_back(key.Value());
    }
    return keys;
}

void PipoAppearance::Describe(Record<PipoAppearance>& record) {
    using Self = PipoAppearance;
    record.Fields<&Self::SkinColorFashionKey, &Self::HairColorFashionKey, &Self::HairFashionKey,
                  &Self::EyebrowFashionKey, &Self::EyeFashionKey, &Self::MouthFashionKey, &Self::TopFashionKey,
                  &Self::BottomFashionKey, &Self::AccFaceFashionKey, &Self::AccBreastFashionKey,
                  &Self::AccWaistFashionKey, &Self::CoatFashionKey>();
}

const OptionalCostumeItemKey& PipoCostumeAppearance::GetEquippedItemKey(CostumeEquipSlotType equipSlot) const {
    return this->*MemberAt(ItemKeys, equipSlot, "equipSlot");
}

bool PipoCostumeAppearance::IsEquip(CostumeItemKey key) const {
    return std::ranges::any_of(ItemKeys, [&](auto slot) { return (this->*slot).TryGet() == key; });
}

// The keys come in slot order, with empty slots left out. GetCostumeCount relies on this to count
// what is worn.
std::vector<CostumeItemKey> PipoCostumeAppearance::GetEquippedCostumeItemKeys() const {
    std::vector<CostumeItemKey> keys;
    for (const auto slot : ItemKeys) {
        if ((this->*slot).HasValue()) keys.push_back((this->*slot).Value());
    }
    return keys;
}

// With top 5 and bottom 6 on, equipping coat 9 returns 5 and 6 and leaves just the coat. An empty
// item takes off the part and whatever conflicts with it, so removing a top removes a coat too. An
// unknown part throws in SlotsOf, before any slot is touched.
std::vector<CostumeItemKey> PipoCostumeAppearance::Equip(PipoFashionPartType part, OptionalCostumeItemKey item) {
    std::vector<CostumeItemKey> takenOff;
    for (const auto slot : SlotsOf(part)) {
        // Has to come before the assignment, which overwrites the old key. Putting on an item that
        // is already worn therefore reports it as taken off.
        if ((this->*slot).HasValue()) takenOff.push_back((this->*slot).Value());
        // The exchange hands the item to the first slot and leaves it empty, so later rounds of
        // the loop clear their slots.
        this->*slot = std::exchange(item, {});
    }
    return takenOff;
}

// Hair and clothes of the other appearance are ignored, as those are items here and have no
// fashion key to copy into.
void PipoCostumeAppearance::Apply(const PipoAppearance& appearance) {
    HairColorFashionKey = appearance.HairColorFashionKey;
    SkinColorFashionKey = appearance.SkinColorFashionKey;
    EyebrowFashionKey = appearance.EyebrowFashionKey;
    EyeFashionKey = appearance.EyeFashionKey;
    MouthFashionKey = appearance.MouthFashionKey;
}

void PipoCostumeAppearance::Describe(Record<PipoCostumeAppearance>& record) {
    using Self = PipoCostumeAppearance;
    record
        .Fields<&Self::SkinColorFashionKey, &Self::HairColorFashionKey, &Self::EyebrowFashionKey, &Self::EyeFashionKey,
                &Self::MouthFashionKey, &Self::HairItemKey, &Self::TopItemKey, &Self::BottomItemKey,
                &Self::AccFaceItemKey, &Self::AccBreastItemKey, &Self::AccWaistItemKey, &Self::CoatItemKey>();
}

}
