/*
 * Starts groups of quests and leads the player through their members one by one until the group is
 * completed. The progress of all groups is one text in the save, with the letter of a group at the
 * position of its key. QuestFlags reads and rewrites that text, and also replaces the details of
 * the quest in play. Start accepts only groups that are not started, Complete only those in
 * progress.
 */
#include "Base/Records/QuestKeys.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Quests/QuestMemberTable.h"
#include "Engine/Core/Text.h"
#include "Engine/Records/Json.h"
#include "Saves.pb.h"
#include "Server/Actions/Actions.h"
#include "Server/Calls/CallTable.h"
#include "Server/Content/GameRules.h"
#include "Server/Players/Deeds.h"
#include "Server/Players/Rewards.h"

namespace Nimb::Server {

using namespace Protocol;

namespace {

// How far the player has come with each group, one letter for each.
class QuestFlags {
public:
    // Works directly on the caller's save, so it must not outlive the caller. The text is
    // converted to UTF-16 because UTF-8 may need several bytes for a letter, and positions would
    // no longer match the keys.
    explicit QuestFlags(Caller& caller)
        : _info(*caller.Player.mutable_world()->mutable_questinfo()), _flags(ToUtf16(_info.questflags())) {}

    QuestGroupProgress operator[](QuestGroupKey group) const {
        const auto index = static_cast<std::size_t>(group.GetValue());
        // The text only reaches as far as the highest group ever set, and everything beyond is not
        // started. A negative key turns into a huge index and ends here too.
        return index < _flags.size() ? QuestGroupProgress::Parse(_flags[index]) : QuestGroupProgress::NotStarted;
    }
    // Returns the quest that is played now. Nothing is done of it yet.
    ProtoQuestDetailInfo Set(QuestGroupKey group, QuestGroupProgress progress,
                             const Data::QuestMemberInfoArray& members) {
        const auto index = static_cast<std::size_t>(group.GetValue());
        // With three letters and group 5, the text grows to six, and positions 3 and 4 are filled
        // as not started. A key has to be checked by MembersOf before it gets here, or the text
        // could grow without bound.
        _flags.resize(std::max(_flags.size(), index + 1), QuestGroupProgress::NotStarted.ToSymbol());
        _flags[index] = progress.ToSymbol();
        _info.set_questflags(ToUtf8(_flags));
        // Details are kept for one quest at a time, so those of any other group go as well.
        _info.clear_questdetails();
        ProtoQuestDetailInfo detail;
        detail.set_questgroupkey(group.GetValue());
        // A completed group has no quest to play, so only its key is returned and no details are
        // saved.
        if (!progress.OnProgress) return detail;
        detail.set_detailjsonstr(Deeds::BeginQuest(members[*progress.OnProgress]));
        *_info.add_questdetails() = detail;
        return detail;
    }

private:
    // Has to stay before the flags, which are initialized from it.
    ProtoQuestInfo& _info;
    std::u16string _flags;
};

Data::QuestMemberInfoArray MembersOf(const Caller& caller, QuestGroupKey group) {
    const auto& groups = caller.Rules.Get<Data::QuestGroupTable>();
    // Keys start at 1, and the last one equals the count.
    if (group.GetValue() < 1 || group.GetValue() > groups.Count()) throw Refusal();
    return caller.Rules.Get<Data::QuestMemberTable>().GetMembers(groups[group].Name);
}

void Start(Caller& caller, QuestGroupKey group, ProtoStartQuestGroupRes& answer) {
    QuestFlags flags(caller);
    const auto members = MembersOf(caller, group);
    if (!flags[group].IsNotStarted()) throw Refusal();
    *answer.mutable_detail() = flags.Set(group, QuestGroupProgress(QuestMemberIndex::First), members);
}

void Complete(Caller& caller, QuestGroupKey group, ProtoCompleteQuestMemberRes& answer) {
    QuestFlags flags(caller);
    // Empty both for a group that is not started and for a completed one, so neither can be
    // completed again.
    const auto member = flags[group].OnProgress;
    if (!member) throw Refusal();
    const auto members = MembersOf(caller, group);
    const bool isLast = members.IsLastMember(*member);
    const QuestGroupProgress next =
        isLast ? QuestGroupProgress::Completed : QuestGroupProgress(QuestMemberIndex(member->GetValue() + 1));
    const ProtoQuestDetailInfo detail = flags.Set(group, next, members);
    if (!isLast) *answer.mutable_detail() = detail;
    answer.set_updatedflag(next.ToString());
    // The reward belongs to the member that was just finished, not to the next one.
    const auto reward = members[*member].RewardKey();
    if (reward) answer.set_questcompleterewardsjsonstr(Json::Write(Rewards::Give(caller, *reward)));
}

void AddQuests(CallTable& calls) {
    calls.On(Rpcs::StartQuestGroup, [](Caller& caller, const auto& request, auto& answer) {
        Start(caller, QuestGroupKey(request.questgroupkey()), answer);
    });
    calls.On(Rpcs::CompleteQuestMember, [](Caller& caller, const auto& request, auto& answer) {
        Complete(caller, QuestGroupKey(request.questgroupkey()), answer);
    });
}

const RegisterCalls registeredQuests(&AddQuests);

}

}
