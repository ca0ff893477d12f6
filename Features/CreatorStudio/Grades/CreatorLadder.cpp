/*
 * Works out where a creator stands, from tables and records that it only reads. Nothing is cached,
 * so each answer follows the present experience, grade and last reward. ListWaiting builds on
 * FindPendingGrade and goes no further than the grade found there.
 */
#include "Features/CreatorStudio/Grades/CreatorLadder.h"

#include <algorithm>

#include "Model/Records/Creators/CreatorRecords.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

// With nodes at 100, 200 and 400, an amount of 250 is a quarter of the way from 200 to 400 and
// gives {1, 0.25}, while 350 gives {2, -0.25}. Below the first node the ratio is held at -0.5, and
// from the last node on it is 0. No nodes give {0, 0}.
CreatorExpCursor CreatorExpCursor::Find(const std::vector<CreatorExp>& nodes, CreatorExp exp) {
    const auto next = std::ranges::upper_bound(nodes, exp);
    const int index = static_cast<int>(next - nodes.begin());
    if (next == nodes.end()) return {std::max(index - 1, 0), 0};
    const CreatorExp last = index == 0 ? CreatorExp::Zero : *(next - 1);
    const float gone = static_cast<float>((exp - last).GetValue()) / static_cast<float>((*next - last).GetValue());
    return index > 0 && gone <= 0.5f ? CreatorExpCursor{index - 1, gone}
                                     : CreatorExpCursor{index, std::max(gone - 1, -0.5f)};
}

CreatorExp CreatorLadder::Exp() const { return _user.Creator.Exp; }

bool CreatorLadder::IsClaimed(const CreatorExpInfo& node) const { return node.CreatorExp <= _rewards.LastRewardedExp; }

std::vector<const CreatorExpInfo*> CreatorLadder::ListWaiting() const {
    const CreatorGradeInfo* pending = FindPendingGrade();
    std::vector<const CreatorExpInfo*> waiting;
    for (const CreatorExpInfo& node : _nodes) {
        // Stopping here relies on nodes that rise. With a pending grade at 300 and an experience
        // of 500, a node at 300 is still listed, but one at 400 is held back.
        if (!IsReached(node) || (pending && node.CreatorExp > pending->RequiredExp)) break;
        if (!IsClaimed(node)) waiting.push_back(&node);
    }
    return waiting;
}

const CreatorGradeInfo* CreatorLadder::FindPendingGrade() const {
    // Without a grade nothing is pending, so ListWaiting is then bounded by experience alone.
    // Sales are left to HasSoldEnough.
    if (_user.Creator.Grade == CreatorGrade::None) return nullptr;
    const CreatorGradeInfo* next = _grades.TryGetValue(CreatorGradeKey(_user.Creator.Grade).NextGrade());
    return next && next->RequiredExp <= Exp() ? next : nullptr;
}

const CreatorGradeInfo* CreatorLadder::FindGradeAhead(const CreatorExpInfo& node) const {
    const CreatorGradeInfo* grade = _grades.TryGetInfoByExp(node.CreatorExp);
    return grade && grade->IsMainGrade() && grade->CreatorGrade > _user.Creator.Grade ? grade : nullptr;
}

bool CreatorLadder::HasSoldEnough(const CreatorGradeInfo& grade) const {
    return _summary.BlueprintSellCount >= grade.GradeUpRequiredSellingCount;
}

}
