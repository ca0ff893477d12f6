/*
 * Binds the rows of event missions and their groups to named fields with rules, and settles what a
 * row means where its fields leave a choice: which of two conditions counts, whether a group has a
 * reward, and whether the guide names a known behaviour. A group refers to its missions by key,
 * and each kind of row has its own table, registered at the end.
 */
#include "Data/Tables/Events/EventMissionTables.h"

#include "Data/Tables/Guides/PlayConditionValidators.h"

namespace Nimb::Data {

void EventGroupImageInfo::Describe(Record<EventGroupImageInfo>& record) {
    record.Field<&EventGroupImageInfo::ConceptImageAsset>().With(TV::CataloguedSprite());
}

void EventMissionDialogInfo::Describe(Record<EventMissionDialogInfo>& record) {
    using Self = EventMissionDialogInfo;
    record.Field<&Self::BeforeReward>().With(TV::PatchDataDialogue());
    record.Field<&Self::AfterReward>().With(TV::PatchDataDialogue());
    record.Field<&Self::Replay>().With(TV::PatchDataDialogue());
}

void EventMissionGroupClearCondition::Describe(Record<EventMissionGroupClearCondition>& record) {
    // The range leaves out 0, which is the value the member starts with.
    record.Field<&EventMissionGroupClearCondition::MissionMemberGetRewardsCount>().With(TV::Range(1, 100));
}

void EventMissionGroupInfo::Describe(Record<EventMissionGroupInfo>& record) {
    using Info = EventMissionGroupInfo;
    record.Field<&Info::Key>().With(TV::Key());
    record.Fields<&Info::GroupImage, &Info::Dialogue, &Info::MissionGroupClearCondition>();
    record.Field("RewardItems", &Info::_rewardItems).With(TV::SingleRewardItems());
    record.Field("EventMissionMemberKey", &Info::EventMissionMemberKeys)
        .With(TV::TableKeyRef<EventMissionMemberTable>());
    record.Fields<&Info::NextMissionMemberActivationType>();
}

RewardGroup EventMissionGroupInfo::RewardItems() const {
    // Callers get a group either way, so they need not ask first whether there is a reward.
    // Missions have no such branch and convert their items directly.
    return _rewardItems.IsEmpty() ? RewardGroup::Empty : _rewardItems.ToRewardGroup();
}

void EventMemberImage::Describe(Record<EventMemberImage>& record) {
    record.Field<&EventMemberImage::IconAsset>().With(TV::CataloguedSprite());
}

void EventMissionMemberInfo::Describe(Record<EventMissionMemberInfo>& record) {
    using Info = EventMissionMemberInfo;
    record.Field<&Info::Key>().With(TV::Required(), TV::Key());
    record.Field<&Info::MemberImage>().With(TV::Required());
    record.Field<&Info::Dialogue>().With(TV::Required());
    record.Field("CompleteCondition", &Info::_completeCondition);
    record.Field("CollectingCondition", &Info::_collectingCondition)
        .With(TV::FieldValidator<EventCollectingConditionValidator>());
    record.Field("GuideContentsKey", &Info::_guideContents);
    record.Fields<&Info::OverwriteDesc>();
    record.Field("RewardItems", &Info::_rewardItems).With(TV::SingleRewardItems());
}

const std::optional<PlayCondition>& EventMissionMemberInfo::Condition() const {
    // The collecting condition wins when a row has both. With neither, this returns the empty
    // complete condition. The result refers to a member of the row and must not outlive it.
    return _collectingCondition ? _collectingCondition : _completeCondition;
}

std::optional<TriggerBehaviour> EventMissionMemberInfo::GuideContents() const {
    // Exactly two elements are needed, the name of the behaviour and its argument. A longer list
    // gives nothing here, unlike the guide of an event, which ignores the surplus.
    if (_guideContents.size() != 2) return std::nullopt;
    const auto type = ParseEnum<TriggerBehaviourType>(_guideContents[0]);
    // A name that does not parse leaves the mission without a guide.
    return type ? std::optional(TriggerBehaviour{*type, _guideContents[1]}) : std::nullopt;
}

EventMissionMemberInfo EventMissionMemberTable::CreateErrorInfo(const EventMissionKey&) {
    // Both conditions stay empty, so Condition gives nothing for this row.
    EventMissionMemberInfo info;
    info.Key = EventMissionKey("Error");
    return info;
}

const RegisterTable<EventMissionGroupTable> registeredEventMissionGroupTable("Event_MissionGroup");
const RegisterTable<EventMissionMemberTable> registeredEventMissionMemberTable("Event_MissionMember");

}
