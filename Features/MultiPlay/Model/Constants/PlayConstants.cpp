/*
 * Turns constants into packed records and back. Parse lets CreateConstant pick the class from the
 * type's name, copies id and name, and leaves the content to that class's SetContent. Serialize
 * goes the other way through Content, so the two methods of a class have to agree on one text
 * form. Optional keys share KeyContent and ParseKey, where "-1" stands for no choice.
 */
#include "Features/MultiPlay/Model/Constants/PlayConstants.h"

#include "Engine/Core/Text.h"

namespace Nimb::Game {

namespace {

std::shared_ptr<IPlayConstant> CreateConstant(const std::string& typeName) {
    using enum PlayRuleConstantType;
    // A name that ParseEnum cannot read becomes -1, which matches no case, so control leaves the
    // switch and reaches the throw.
    switch (ParseEnum<PlayRuleConstantType>(typeName).value_or(PlayRuleConstantType(-1))) {
        case Text: return std::make_shared<PlayConstantText>();
        case Number: return std::make_shared<PlayConstantNumber>();
        case Area: return std::make_shared<PlayConstantAreaStock>();
        case Prop: return std::make_shared<PlayConstantPropStock>();
        case PropAppearance: return std::make_shared<PlayConstantPropAppearance>();
        case AreaInstance: return std::make_shared<PlayConstantAreaStockInstance>();
        case PropInstance: return std::make_shared<PlayConstantPropStockInstance>();
    }
    throw FormatException("\"" + typeName + "\" is no type of a constant.");
}

int ParseContent(const std::string& content) {
    if (const auto number = ParseInt(content)) return *number;
    throw FormatException("\"" + content + "\" is no number.");
}

template <class Key>
std::string KeyContent(const std::optional<Key>& key) {
    return key ? key->ToString() : "-1";
}
template <class Key>
std::optional<Key> ParseKey(const std::string& content, int lowest) {
    // The lowest key is 1 for appearances and 0 for stocks and instances. So "0" gives no
    // appearance but is a valid stock, and "-1" gives no key for either.
    const int number = ParseContent(content);
    return number < lowest ? std::nullopt : std::optional(Key(number));
}

}

PlayConstantPacked IPlayConstant::Serialize() const { return {ConstId, Name, EnumName(Type), Content()}; }

std::shared_ptr<IPlayConstant> IPlayConstant::Parse(const PlayConstantPacked& packed) {
    // Type is const and set by the constructor, so the class has to be chosen before anything else
    // is filled in.
    auto constant = CreateConstant(packed.ConstType);
    constant->ConstId = packed.ConstId;
    constant->Name = packed.Name;
    constant->SetContent(packed.Content);
    return constant;
}

bool IPlayConstant::operator==(const IPlayConstant& other) const {
    // Content is virtual, so values of different classes compare without casts. For placed ones it
    // is the instance key alone; StockId does not count.
    return ConstId == other.ConstId && Type == other.Type && Content() == other.Content();
}

void PlayConstantNumber::SetContent(const std::string& content) { Number = ParseContent(content); }

std::string PlayConstantPropAppearance::Content() const { return KeyContent(Key); }
void PlayConstantPropAppearance::SetContent(const std::string& content) {
    Key = ParseKey<PlayPropAppearanceKey>(content, 1);
}

PlayStockType IPlayConstantStock::StockType() const {
    const bool isArea = Type == PlayRuleConstantType::Area || Type == PlayRuleConstantType::AreaInstance;
    return isArea ? PlayStockType::Area : PlayStockType::Prop;
}
std::string IPlayConstantStock::Content() const { return KeyContent(StockId); }
void IPlayConstantStock::SetContent(const std::string& content) { StockId = ParseKey<PlayStockKey>(content, 0); }

std::string IPlayConstantInstance::Content() const { return KeyContent(InstanceKey); }
// Leaves StockId as it was, so after Parse it is empty even when the instance is known.
void IPlayConstantInstance::SetContent(const std::string& content) {
    InstanceKey = ParseKey<PlayInstanceKey>(content, 0);
}

}
