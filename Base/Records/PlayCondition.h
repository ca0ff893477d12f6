#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>

#include "Base/Records/PlayConditionProgress.h"
#include "Base/Records/QuestKeys.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/BlockKeys.h"
#include "Base/Types/BuildingType.h"
#include "Base/Types/CurrencyTypes.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PipoTypes.h"
#include "Base/Types/PlayEventType.h"
#include "Base/Types/ShopKeys.h"
#include "Base/Types/VillageKeys.h"
#include "Engine/Records/JsonForm.h"

namespace Nimb::Base {

// Something that a player has to reach or to do: an event or a counter, what it is about, and how much is needed.
class PlayCondition {
public:
    PlayEventType Key = PlayEventType::WeekDay;
    // What they mean depends on the key. Empty when there are none.
    std::string Value1, Value2;
    std::string NeedValue;

    PlayCondition() = default;
    explicit PlayCondition(PlayEventType key) : Key(key) {}
    // One to five texts: the key, up to two values, the operator and the needed value. Throws an ArgumentException for
    // more, an IndexOutOfRangeException for none and an ArgumentOutOfRangeException for an unknown operator.
    explicit PlayCondition(std::span<const std::string> values);
    void SetUp(std::string_view key, std::string value1, std::string value2, PlayConditionOperator op,
               std::string needValue);
    void SetUp(PlayEventType key, std::string value1, std::string value2, PlayConditionOperator op,
               std::string needValue);

    // Always: where the data name no operator, it is LessThan.
    static constexpr bool HasOperator() { return true; }
    PlayConditionOperator Operator() const { return _operator; }
    // Throws a FormatException when no number is needed.
    int NeedValueAsInt() const;
    PlayConditionProgress CreateProgress(int progress) const;
    // Whether it has a key, one value, an operator and a needed value.
    bool Is4Condition() const { return !Value1.empty() && Value2.empty() && !NeedValue.empty(); }

    // What the constructor reads.
    std::vector<std::string> ToTexts() const;
    std::string ToString() const;
    bool operator==(const PlayCondition&) const = default;

private:
    PlayConditionOperator _operator = PlayConditionOperator::LessThan;
};

namespace PlayConditionTypeUtils {

// Takes only exact names. Logs an error for any other text and gives the first type.
PlayEventType Parse(std::string_view value);

constexpr bool IsBetween(PlayEventType type, PlayEventType first, PlayEventType last) {
    return first <= type && type <= last;
}
constexpr bool IsCollecting(PlayEventType type) {
    using enum PlayEventType;
    return IsBetween(type, BlockPieceCollecting, ClearSiteCount) ||
           (IsBetween(type, Home_SpendFunctionalItem, Home_RunningSegmentCountByCreateAttractionBuildingKey) &&
            type != Home_SpendTimeCurrency) ||
           IsBetween(type, EnterPipoControlMode, EnterControlModePictureMode);
}
constexpr bool IsEventCollecting(PlayEventType type) {
    using enum PlayEventType;
    return IsBetween(type, Event_LogInComplete, Event_MultiPlayCount) && type != Event_GetTimeCurrency;
}
constexpr bool IsAchievementCollecting(PlayEventType type) {
    using enum PlayEventType;
    return IsBetween(type, Achievement_CollectSpecialBlockKey, Achievement_SendBlueprintLikeMagazineCategoryKey);
}
constexpr bool IsCheckJustOneTime(PlayEventType type) {
    return IsBetween(type, PlayEventType::EnterPlaySquareChat, PlayEventType::EnterPlayMapCreateGuide);
}
// Passing events, such as a drag or a closed popup, which no record keeps.
constexpr bool IsVolatile(PlayEventType type) { return type >= PlayEventType::Init; }
constexpr bool IsNonVolatile(PlayEventType type) { return !IsVolatile(type); }

}

// What the texts of a condition mean. Those that read numbers throw a FormatException for other text.
namespace PlayConditionUtils {

int GetValue1AsInt(const PlayCondition& condition);
int GetValue2AsInt(const PlayCondition& condition);
int GetNeedValueAsInt(const PlayCondition& condition);
Level GetValue2AsLevel(const PlayCondition& condition);
Level GetNeedValueAsLevel(const PlayCondition& condition);
// The text counts from 0, unlike the type.
BuildingType GetValue1AsBuildingType(const PlayCondition& condition);
FunctionalItemKey GetValue1AsFunctionalItemKey(const PlayCondition& condition);
BlockKey GetValue1AsBlockKey(const PlayCondition& condition);
CostumeItemKey GetValue1AsCostumeItemKey(const PlayCondition& condition);
SiteGroupIndex GetValue1AsSiteGroupIndex(const PlayCondition& condition);
ResourcePropKey GetValue1AsResourcePropKey(const PlayCondition& condition);
BlockGroupKey GetValue1AsBlockGroupKey(const PlayCondition& condition);
ResourcePropGroupKey GetValue1AsResourcePropGroupKey(const PlayCondition& condition);
PerkKey GetValue1AsPerkKey(const PlayCondition& condition);
QuestGroupName GetValue1AsQuestGroupName(const PlayCondition& condition);
BlueprintMagazineCategoryKey GetValue1AsBlueprintMagazineCategoryKey(const PlayCondition& condition);
BuildingKey GetValue1AsBuildingKey(const PlayCondition& condition);
ManagedFeatureKey GetValue1AsManagedFeatureKey(const PlayCondition& condition);
QuestNameKey GetValue1AsQuestNameKey(const PlayCondition& condition);
// Logs an error for an unknown currency and gives 0.
ItemCurrencyType GetValue1AsItemCurrencyType(const PlayCondition& condition);
// Throws an ArgumentException for an unknown grade.
PerkPipoGrade GetValue1AsPerkPipoGrade(const PlayCondition& condition);

}

}

namespace Nimb::Engine {

// A list of texts. An empty one is no condition, for which the member must be optional.
template <>
struct JsonForm<Base::PlayCondition> {
    static void Read(JsonReader& reader, Base::PlayCondition& value);
    static void Write(JsonWriter& writer, const Base::PlayCondition& value);
};
template <>
struct JsonForm<std::optional<Base::PlayCondition>> {
    static void Read(JsonReader& reader, std::optional<Base::PlayCondition>& value);
    static void Write(JsonWriter& writer, const std::optional<Base::PlayCondition>& value);
    static bool IsNull(const std::optional<Base::PlayCondition>& value) { return !value; }
};

}
