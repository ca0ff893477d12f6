#pragma once

#include "Base/Records/PlayCondition.h"
#include "Base/Records/RewardItems.h"
#include "Base/Records/TriggerBehaviour.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Data/Tables/Events/EventGroupTable.h"

// The missions of events, and the groups that have a reward of their own.
namespace Nimb::Data {

struct EventGroupImageInfo {
    std::string ConceptImageAsset;

    static void Describe(Record<EventGroupImageInfo>& record);
};

// Played around a reward. Empty where there is none.
struct EventMissionDialogInfo {
    std::string BeforeReward, AfterReward, Replay;

    static void Describe(Record<EventMissionDialogInfo>& record);
};

struct EventMissionGroupClearCondition {
    // How many rewards of its missions the player has to take.
    int MissionMemberGetRewardsCount = 0;

    static void Describe(Record<EventMissionGroupClearCondition>& record);
};

enum class MissionEventGroupActivationType { AllAtOnce, ForwardOrder };

class EventMissionGroupInfo {
public:
    EventGroupKey Key;
    EventGroupImageInfo GroupImage;
    EventMissionDialogInfo Dialogue;
    EventMissionGroupClearCondition MissionGroupClearCondition;
    std::vector<EventMissionKey> EventMissionMemberKeys;
    MissionEventGroupActivationType NextMissionMemberActivationType = MissionEventGroupActivationType::AllAtOnce;

    // Groups may go without a reward.
    RewardGroup RewardItems() const;
    const Base::RewardItems& PaidItems() const { return _rewardItems; }
    static void Describe(Record<EventMissionGroupInfo>& record);

private:
    Base::RewardItems _rewardItems;
};

class EventMissionGroupTable : public EventGroupTable<EventMissionGroupTable, EventMissionGroupInfo, EventMissionKey,
                                                      &EventMissionGroupInfo::EventMissionMemberKeys> {
public:
    using EventGroupTable::EventGroupTable;
};

struct EventMemberImage {
    std::string IconAsset;

    static void Describe(Record<EventMemberImage>& record);
};

class EventMissionMemberInfo {
public:
    EventMissionKey Key;
    EventMemberImage MemberImage;
    EventMissionDialogInfo Dialogue;
    // In place of the text that the condition gives.
    std::optional<TextKey> OverwriteDesc;

    // Nothing only when the row has neither condition.
    const std::optional<PlayCondition>& Condition() const;
    // Whether it counts what the player does from now on, not what there already is.
    bool IsCollectingCondition() const { return _collectingCondition.has_value(); }
    // What helps the player with the mission, if anything does.
    std::optional<TriggerBehaviour> GuideContents() const;
    RewardGroup RewardItems() const { return _rewardItems.ToRewardGroup(); }
    const Base::RewardItems& PaidItems() const { return _rewardItems; }
    static void Describe(Record<EventMissionMemberInfo>& record);

private:
    std::optional<PlayCondition> _completeCondition, _collectingCondition;
    std::vector<std::string> _guideContents;
    Base::RewardItems _rewardItems;
};

class EventMissionMemberTable : public DictionaryTable<EventMissionMemberTable, EventMissionMemberInfo> {
public:
    using DictionaryTable::DictionaryTable;
    static EventMissionMemberInfo CreateErrorInfo(const EventMissionKey& key);
};

}
