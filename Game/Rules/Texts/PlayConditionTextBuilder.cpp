/*
 * Writes the sentence that tells a player what a condition asks for. One GetConditionDesc looks up
 * the format of the event type and hands it to the other, which fills it with what FindSubject
 * returns. FindSubject reads Value1 in the way the event type calls for and turns it into a name
 * or a number. How many arguments a text gets, and in which order, depends on the event type, so
 * the texts in the table have to match the branch that formats them.
 */
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"

#include "Base/Records/PlayCondition.h"
#include "Data/Tables/Abilities/AbilityTables.h"
#include "Data/Tables/Blueprints/BlueprintMagazineTables.h"
#include "Data/Tables/Buildings/BuildingTable.h"
#include "Data/Tables/Collections/CollectingBookTable.h"
#include "Data/Tables/Items/ItemTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Data/Tables/Quests/QuestPlayConditionTable.h"
#include "Data/Tables/Village/ResourcePropTables.h"
#include "Data/Texts/NimbFormatter.h"
#include "Data/Texts/TextRepo.h"

namespace Nimb::Game {

namespace {

// Such a goal is reached or not; no number belongs to it.
bool IsCounted(PlayEventType type) {
    using enum PlayEventType;
    // A type that is not named here counts as counted, so its text gets NeedValue after the
    // subject.
    return type != CompleteQuestGroup && type != CompleteQuestGroupMember && type != GetCollectingBookReward;
}

}

std::optional<std::string> PlayConditionTextBuilder::GetConditionDesc(const PlayCondition& condition) const {
    const TextKey& format = _conditions[condition.Key].Desc;
    // Tells a type without a text apart from one whose text happens to be empty.
    if (format.IsNullOrEmpty()) return {};
    return GetConditionDesc(condition, _texts[format]);
}

std::string PlayConditionTextBuilder::GetConditionDesc(const PlayCondition& condition,
                                                       const std::string& format) const {
    const auto subject = FindSubject(condition);
    // Without a subject the number moves to the front: NeedValue is the first argument and the
    // name of the type the second. With a subject, NeedValue comes second or not at all.
    if (!subject) return NimbFormatter::Format(format, condition.NeedValue, EnumName(condition.Key));
    if (!IsCounted(condition.Key)) return NimbFormatter::Format(format, *subject);
    return NimbFormatter::Format(format, *subject, condition.NeedValue);
}

std::optional<TextArgument> PlayConditionTextBuilder::FindSubject(const PlayCondition& condition) const {
    using namespace PlayConditionUtils;
    // Value1 means something else for each group of cases, so a case must use the conversion that
    // fits its type. A type without a case ends in default, and its text is then filled with the
    // number first.
    switch (condition.Key) {
        using enum PlayEventType;
        case MaxSegmentLevelByBuildingKey:
        case ConstructingSegmentCountByBuildingKey:
        case RunningSegmentCountByBuildingKey:
        case BlockEditCountByBuildingKey:
        case Home_RunningSegmentCountByBlueprintAttractionBuildingKey:
        case Home_RunningSegmentCountByCreateAttractionBuildingKey:
            return _texts[_buildings[GetValue1AsBuildingKey(condition)].Name];
        case PlayEventType::AbilityLevel:
            // Takes two steps, from the ability to its group and from the group to its name, so
            // players read the name of the group.
            return _texts[_abilityGroups[_abilities.GetGroup(AbilityKey(condition.Value1))].Name];
        // The name of the group goes in as it is, without a lookup in the texts.
        case CompleteQuestGroup: return GetValue1AsQuestGroupName(condition).ToString();
        case CompleteQuestGroupMember: return _texts[_quests.GetMember(GetValue1AsQuestNameKey(condition)).Title];
        case GetCollectingBookReward: return NameOfBook(condition);
        case OwnedSpecialBlockGradeCount: return GetValue1AsInt(condition);
        case OwnedPerkPipoGradeCount: return EnumName(GetValue1AsPerkPipoGrade(condition));
        case GetResourcePropGroupKey: return _texts[_props[GetValue1AsResourcePropGroupKey(condition)].Name];
        case CollectResourcePropItem:
        case GetFunctionalItem:
        case Event_GetFunctionalItem:
        case Event_SpendFunctionalItem:
        case Home_SpendFunctionalItem: return NameOf(GetValue1AsFunctionalItemKey(condition));
        case Event_BuyBlueprintMagazineCategoryKey:
        case Home_BuyBlueprintMagazineCategoryKey: return NameOfMagazineCategory(condition);
        case Event_GetCurrencyItem:
        case Event_SpendCurrencyItem:
        case Home_SpendCurrencyItem: return NameOf(GetValue1AsItemCurrencyType(condition));
        case Event_EquipCostumeCategoryAndMyProfileSharing_ClientCheckOnly:
        // Value1 itself becomes the subject, with no table or text in between.
        case Event_EquipCostumeCategoryAndTakePhoto_ClientCheckOnly: return condition.Value1;
        case Event_SpendSpecialBlockItem: return NameOf(GetValue1AsBlockKey(condition));
        default: return {};
    }
}

std::string PlayConditionTextBuilder::NameOf(const ItemKey& item) const { return _texts[_items[item].Name]; }

std::string PlayConditionTextBuilder::NameOfBook(const PlayCondition& condition) const {
    // This lookup yields a pointer, which is null for an unknown key. The empty string returned
    // then still counts as a subject, so GetConditionDesc keeps the order of arguments that the
    // text expects.
    const auto* book = _books[PlayConditionUtils::GetValue1AsBlockGroupKey(condition)];
    return book ? _texts[book->Name] : "";
}

std::string PlayConditionTextBuilder::NameOfMagazineCategory(const PlayCondition& condition) const {
    // Null for an unknown category, which ends in an empty name just as for books.
    const auto* category = _magazineCategories[PlayConditionUtils::GetValue1AsBlueprintMagazineCategoryKey(condition)];
    return category ? _texts[category->CategoryTitle] : "";
}

}
