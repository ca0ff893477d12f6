#pragma once

#include <vector>

#include "Base/Types/Amounts.h"
#include "Data/Tables/Creators/CreatorExpTable.h"
#include "Data/Tables/Creators/CreatorGradeTable.h"
#include "Features/CreatorStudio/Fwd.h"

namespace Nimb::Game {

// Where an amount lies between nodes: nearest to this one, and so far from it, by half the way to its neighbour at
// most.
struct CreatorExpCursor {
    int Index = 0;
    float Ratio = 0;

    // The nodes rise.
    static CreatorExpCursor Find(const std::vector<CreatorExp>& nodes, CreatorExp exp);
    // How far the way around any node is gone, from -0.5 to 0.5.
    float ProgressAt(int index) const { return index < Index ? 0.5f : index > Index ? -0.5f : Ratio; }
    bool operator==(const CreatorExpCursor&) const = default;
};

// The player's way as a creator. Experience pays at each node. A new grade wants sales as well, and is taken by hand.
class CreatorLadder : public Object {
public:
    CreatorLadder(const CreatorExpTable& nodes, const CreatorGradeTable& grades, const UserRecord& user,
                  const CreatorRewardRecord& rewards, const CreatorBlueprintSummaryRecord& summary)
        : _nodes(nodes), _grades(grades), _user(user), _rewards(rewards), _summary(summary) {}

    const CreatorExpTable& Nodes() const { return _nodes; }
    const CreatorGradeTable& Grades() const { return _grades; }
    CreatorExp Exp() const;
    bool IsReached(const CreatorExpInfo& node) const { return node.CreatorExp <= Exp(); }
    bool IsClaimed(const CreatorExpInfo& node) const;

    // What waits for the player, up to the next grade. All but the first one wait for those before them.
    std::vector<const CreatorExpInfo*> ListWaiting() const;
    // The player's next grade, as soon as he has the experience for it. Null before that.
    const CreatorGradeInfo* FindPendingGrade() const;
    // Null unless a grade begins there that the player does not have yet.
    const CreatorGradeInfo* FindGradeAhead(const CreatorExpInfo& node) const;
    bool HasSoldEnough(const CreatorGradeInfo& grade) const;

private:
    const CreatorExpTable& _nodes;
    const CreatorGradeTable& _grades;
    const UserRecord& _user;
    const CreatorRewardRecord& _rewards;
    const CreatorBlueprintSummaryRecord& _summary;
};

}
