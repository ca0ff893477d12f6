#pragma once

#include <optional>
#include <span>
#include <vector>

#include "Base/Records/PlayConditionProgress.h"
#include "Base/Time/Fwd.h"
#include "Engine/Injection/TypeKey.h"
#include "Game/Quests/Fwd.h"

namespace Nimb::Game {

// How far the player has come with a quest. What quests count themselves is read from their own record.
struct IQuestPlayConditionChecker {
    virtual ~IQuestPlayConditionChecker() = default;
    virtual PlayConditionProgress GetProgress(const QuestRecord& quest, const PlayCondition& condition) const = 0;
    // In their order.
    std::vector<PlayConditionProgress> GetProgress(const QuestRecord& quest,
                                                   std::span<const PlayCondition> conditions) const;
    bool IsFulfilled(const QuestRecord& quest, std::span<const PlayCondition> conditions) const;
};

class QuestPlayConditionChecker : public Object, public IQuestPlayConditionChecker {
public:
    using Interfaces = Types<IQuestPlayConditionChecker>;
    using IQuestPlayConditionChecker::GetProgress;

    explicit QuestPlayConditionChecker(const IAccountConditionChecker& account) : _account(account) {}
    PlayConditionProgress GetProgress(const QuestRecord& quest, const PlayCondition& condition) const override;

private:
    const IAccountConditionChecker& _account;
};

struct IQuestGroupStartChecker {
    virtual ~IQuestGroupStartChecker() = default;
    // The first group that is not started and may start now.
    virtual std::optional<QuestGroupKey> TryGetStartableQuestGroupKey(const QuestRecordSet& quests) const = 0;
};

class QuestGroupStartChecker : public Object, public IQuestGroupStartChecker {
public:
    using Interfaces = Types<IQuestGroupStartChecker>;

    QuestGroupStartChecker(const QuestGroupTable& groups, const IAccountConditionChecker& account)
        : _groups(groups), _account(account) {}
    std::optional<QuestGroupKey> TryGetStartableQuestGroupKey(const QuestRecordSet& quests) const override;

private:
    const QuestGroupTable& _groups;
    const IAccountConditionChecker& _account;
};

// Conditions that have nothing to do with the player: the day of the week.
struct IGlobalConditionChecker {
    virtual ~IGlobalConditionChecker() = default;
    virtual bool IsGlobalCondition(const PlayCondition& condition) const = 0;
    // Throws an ArgumentOutOfRangeException for any other condition.
    virtual bool IsFulfilled(const PlayCondition& condition) const = 0;
};

class GlobalConditionChecker : public Object, public IGlobalConditionChecker {
public:
    using Interfaces = Types<IGlobalConditionChecker>;

    explicit GlobalConditionChecker(const IClock& clock) : _clock(clock) {}
    bool IsGlobalCondition(const PlayCondition& condition) const override;
    bool IsFulfilled(const PlayCondition& condition) const override;

private:
    const IClock& _clock;
};

}
