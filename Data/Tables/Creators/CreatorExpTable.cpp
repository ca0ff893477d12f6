/*
 * Finds the experience milestone that a creator is heading for and registers the table of
 * milestones.
 */
#include "Data/Tables/Creators/CreatorExpTable.h"

#include <algorithm>

namespace Nimb::Data {

void CreatorExpInfo::Describe(Record<CreatorExpInfo>& record) {
    using Self = CreatorExpInfo;
    record.Field<&Self::CreatorExp>().With(TV::Required(), TV::GreaterThanOrEqual(0));
    record.Field<&Self::RewardItems>().With(TV::Required());
}

const CreatorExpInfo* CreatorExpTable::GetLastExpInfo(CreatorExp exp) const {
    if (Count() == 0) return nullptr;
    // Relies on ascending rows. With milestones at 10 and 20, 10 still finds the first, 11 finds
    // the second, and 25 falls back to the last.
    const auto found =
        std::ranges::find_if(*this, [&](const CreatorExpInfo& milestone) { return milestone.CreatorExp >= exp; });
    return found == end() ? &Rows().back() : &*found;
}

const RegisterTable<CreatorExpTable> registeredCreatorExpTable("Creator_Exp");

}
