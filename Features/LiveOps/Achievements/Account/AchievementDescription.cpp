/*
 * Finds the text for an achievement, where a text of its own takes precedence over one built from
 * its play condition.
 */
#include "Features/LiveOps/Achievements/Account/AchievementDescription.h"

#include "Data/Tables/Achievements/AchievementAccountTable.h"
#include "Data/Texts/TextRepo.h"
#include "Game/Rules/Texts/PlayConditionTextBuilder.h"

namespace Nimb::Game {

std::string DescribeAchievement(const AchievementAccountInfo& achievement, const TextRepo& texts,
                                const PlayConditionTextBuilder& conditions) {
    if (achievement.OverwriteDesc) return texts[*achievement.OverwriteDesc];
    // Without a description the result is empty.
    return conditions.GetConditionDesc(*achievement.PlayCondition).value_or("");
}

}
