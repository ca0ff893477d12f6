/*
 * Reads and writes quest keys in their text forms and hashes them for use in unordered containers.
 * The JSON form of a QuestNameKey is a single string, made by Serialize and taken apart by
 * Deserialize, so both have to change together.
 */
#include "Base/Records/QuestKeys.h"

#include "Base/Records/ParseHelper.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/JsonForm.h"

namespace Nimb {

namespace Base {

// "Intro:3" becomes the group name "Intro" and member 3.
QuestNameKey QuestNameKey::Deserialize(std::string_view text) {
    const auto [name, member] = ParseHelper::Split2(text, ':');
    return {QuestGroupName(name), QuestMemberIndex(ParseInteger<int>(member))};
}

// The symbol is one UTF-16 unit, which is wrapped in a string to be converted to UTF-8.
std::string QuestGroupProgress::ToString() const { return ToUtf8(std::u16string(1, ToSymbol())); }

}

namespace Engine {

void JsonForm<Base::QuestNameKey>::Read(JsonReader& reader, Base::QuestNameKey& value) {
    value = Base::QuestNameKey::Deserialize(reader.ReadText());
}

void JsonForm<Base::QuestNameKey>::Write(JsonWriter& writer, const Base::QuestNameKey& value) {
    writer.WriteText(value.Serialize());
}

}

}

// The multiplication binds before the ^, so swapped numbers stay apart: group 2, member 1 gives
// 794 ^ 1 = 795, while group 1, member 2 gives 397 ^ 2 = 399.
std::size_t std::hash<Nimb::Base::QuestKey>::operator()(const Nimb::Base::QuestKey& key) const noexcept {
    return static_cast<std::size_t>(key.Member.GetValue() ^ key.Group.GetValue() * 397);
}

std::size_t std::hash<Nimb::Base::QuestNameKey>::operator()(const Nimb::Base::QuestNameKey& key) const noexcept {
    return static_cast<std::size_t>(key.Member.GetValue()) ^
           std::hash<Nimb::Base::QuestGroupName>()(key.GroupName) * 397;
}
