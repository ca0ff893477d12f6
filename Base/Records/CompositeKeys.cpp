/*
 * Builds and prints small composite keys and link entries, and supplies the hashes that let three
 * of the keys serve in hash containers. Each hash covers the same parts that the key's equality
 * compares, so equal keys get equal hashes.
 */
#include "Base/Records/CompositeKeys.h"

#include "Base/Types/Hashing.h"
#include "Engine/Core/Errors.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

namespace {

// Matches upper case only: "JA" gives Ja, while "ja" falls back to En.
NimbLanguage ReadLanguage(std::string_view code) {
    if (code == "KO") return NimbLanguage::Ko;
    return code == "JA" ? NimbLanguage::Ja : NimbLanguage::En;
}

}

const SegmentSkinKey SegmentSkinKey::Default{"SegmentSkin_Default"};

// Prints the perk before the player, the reverse of the order of the fields.
std::string PerkPipoGuid::ToString() const { return "[\"" + PerkKey.ToString() + "\", " + Mid.ToString() + "]"; }

void PerkPipoGuid::Describe(Record<PerkPipoGuid>& record) {
    using Self = PerkPipoGuid;
    record.Fields<&Self::Mid, &Self::PerkKey>();
}

std::string RepresentativeImageKey::ToString() const {
    return "Mid: " + Mid.ToString() + ", SlotType: " + EnumName(SlotType);
}

SegmentSkinKey::SegmentSkinKey(int value) : _value(value), _debugName(std::to_string(value)) {}

// The text is kept for ToString alone. Comparison uses the hash, so two names with the same hash
// are equal keys.
SegmentSkinKey::SegmentSkinKey(std::string_view name) : _value(Djb2::HashInt(name)), _debugName(name) {}

URLAccessEntry::URLAccessEntry(std::span<const std::string> row) {
    // Must come before row[2] is read; texts after the third are ignored.
    if (row.size() < 3) throw IndexOutOfRangeException("A link needs its language, its label and its address.");
    *this = {ReadLanguage(row[0]), row[1], row[2]};
}

std::string URLAccessEntry::ToString() const {
    return "NationCode: " + EnumName(Nation) + ", Text: " + Text + ", Address : " + Address;
}

}

namespace std {

size_t hash<Nimb::Base::PerkPipoGuid>::operator()(const Nimb::Base::PerkPipoGuid& key) const noexcept {
    const size_t mid = hash<Nimb::Base::Mid>()(key.Mid);
    return static_cast<size_t>(Nimb::Base::HashValueBuilder(109, 89).Update(mid, key.PerkKey.GetValue()).Get());
}

size_t hash<Nimb::Base::RepresentativeImageKey>::operator()(
    const Nimb::Base::RepresentativeImageKey& key) const noexcept {
    return static_cast<size_t>(key.SlotType) ^ hash<Nimb::Base::Mid>()(key.Mid) * 397;
}

size_t hash<Nimb::Base::ResourcePropCollectKey>::operator()(
    const Nimb::Base::ResourcePropCollectKey& key) const noexcept {
    // The product is taken before the XOR: group 2 with index 1 gives 2 ^ 397 = 399.
    return static_cast<size_t>(key.GroupKey.GetValue() ^ key.Index.GetValue() * 397);
}

}
